import type { Reward } from '../../data/rewards/Reward';

/** A symbol on the reels. */
export interface SlotSymbol {
  type: string;
  /** Frame in the bundle "slot_machine". */
  icon: string;
  /** Prize for three equal symbols. */
  reward: Reward;
  /** Gold for each one in a mixed line. */
  gold?: number;
}

const coins: SlotSymbol = { type: 'coins', icon: 'coins_png', reward: { gold: 500 }, gold: 50 };
const coin: SlotSymbol = { type: 'coin', icon: 'coin_png', reward: { gold: 100 }, gold: 10 };
const booster = (number: number, id: number): SlotSymbol => ({
  type: `booster_${number}`,
  icon: `booster_${id}_png`,
  reward: { boosters: { [id]: 5 } },
});

/** The symbols of each reel, in their order. */
export const SYMBOLS: readonly SlotSymbol[] = [
  coins,
  booster(1, 13),
  coin,
  booster(2, 14),
  coins,
  booster(3, 15),
  coin,
];

/**
 * Replaces the three boosters on the reels by those of the running game. The bundle "slot_machine" needs an image for
 * each.
 */
export function setSlotBoosters(ids: readonly [number, number, number]): void {
  for (const [index, id] of ids.entries()) {
    const symbol = booster(index + 1, id);
    Object.assign(SYMBOLS.find(({ type }) => type === symbol.type)!, symbol);
  }
}

/** Returns the prize of three symbols: the symbol's prize when all are of the same type, else the sum of their gold. */
export function calcPrize(line: readonly SlotSymbol[]): Reward | undefined {
  if (line.every(({ type }) => type === line[0]!.type)) return line[0]!.reward;
  const gold = line.reduce((sum, { gold = 0 }) => sum + gold, 0);
  return gold ? { gold } : undefined;
}
