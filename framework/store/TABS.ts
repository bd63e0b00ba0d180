/** Numbers of the shop's tabs. Saves and links contain them: don't change them. */
export const TABS = {
  HARD_CURRENCY: 0,
  LIVES: 1,
  SOFT_CURRENCY: 2,
  UNITS_FRUIT: 3,
  UNITS_RESOURCE: 4,
  UNITS_DISCOUNT: 5,
} as const;
