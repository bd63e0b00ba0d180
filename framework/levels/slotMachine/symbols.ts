import type { Reward } from '../../data/rewards/Reward';
import { BoostersBefore } from '../boosters/BoostersBefore';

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

/** The boosters before a level depend on the kind of the running game. */
const getBoosterId = (number: number): number => BoostersBefore.GetAppropriateTypes()[number - 1]!;

const booster = (number: 1 | 2 | 3): SlotSymbol => ({
  type: `booster_${number}`,
  get icon() {
    return `booster_${getBoosterId(number)}_png`;
  },
  get reward() {
    return { boosters: { [getBoosterId(number)]: 5 } };
  },
});

/** The symbols of each reel, in their order. */
export const SYMBOLS: readonly SlotSymbol[] = [coins, booster(1), coin, booster(2), coins, booster(3), coin];

/** Returns the prize of three symbols: the symbol's prize when all are of the same type, else the sum of their gold. */
export function calcPrize(line: readonly SlotSymbol[]): Reward | undefined {
  if (line.every(({ type }) => type === line[0]!.type)) return line[0]!.reward;
  const gold = line.reduce((sum, { gold = 0 }) => sum + gold, 0);
  return gold ? { gold } : undefined;
}
