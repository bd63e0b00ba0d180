const cheap = { 1: 50 };
const middle = { 1: 100 };
const dear = { 1: 150 };

/** Prices of level games, in gold. */
export const prices = {
  /** Additional moves: the price of the first purchase in a level, the second, and so on. */
  prolongations: [100, 300, 500, 700, 1000],
  /** Booster id → number of boosters → price. */
  boosters: {
    0: { 1: 100, 3: 270, 7: 600 },
    1: { 1: 150, 3: 400, 7: 900 },
    2: { 1: 200, 3: 550, 7: 1200 },
    3: cheap,
    4: dear,
    5: cheap,
    6: middle,
    7: dear,
    8: middle,
    9: cheap,
    10: cheap,
    11: middle,
    12: dear,
    13: cheap,
    14: middle,
    15: dear,
  } as Record<number, Record<number, number>>,
};
