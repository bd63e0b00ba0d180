/** The tabs of the shop window, by number as they are stored and linked to. */
export const TABS = {
  HARD_CURRENCY: 0,
  LIVES: 1,
  SOFT_CURRENCY: 2,
  UNITS_FRUIT: 3,
  UNITS_RESOURCE: 4,
  UNITS_DISCOUNT: 5,
} as const;
