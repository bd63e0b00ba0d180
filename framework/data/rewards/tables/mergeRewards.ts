import type { Reward } from '../Reward';
import type { RewardsConfig } from '../RewardsConfig';

/** Chests for the first three places; the first place gets the largest. */
const chests = (code: string): Reward[] => [2, 1, 0].map((stage) => ({ unit: { code, stage, amount: 1 } }));

export const mergeRewards: Partial<RewardsConfig> = {
  Packs: [
    { gold: 50, energy: 200 },
    { gold: 100, energy: 350, wands: 250, worker: '3 day' },
    { gold: 1000, energy: 1500, wands: 500, coins: 3000, worker: '5 day' },
  ],
  EnergyFeast: { places: chests('energyplantchest') },
  CoinsFeast: { places: chests('coinsplantchest') },
  Subscription: { energy: 100, unit: { code: 'treasure', stage: 2, amount: 1 }, worker: { subscription: true } },
};
