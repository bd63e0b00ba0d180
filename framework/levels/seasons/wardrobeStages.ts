import type { Reward } from '../../data/rewards/Reward';

/** Levels to win for each piece of clothing, and the gold for which it can be bought. */
export const wardrobeStages: readonly { levels: number; price: number }[] = [
  { levels: 1, price: 100 },
  { levels: 2, price: 150 },
  { levels: 3, price: 300 },
  { levels: 4, price: 350 },
  { levels: 5, price: 650 },
  { levels: 5, price: 1000 },
  { levels: 5, price: 1250 },
  { levels: 5, price: 1500 },
  { levels: 5, price: 2000 },
  { levels: 5, price: 2500 },
  { levels: 5, price: 3000 },
  { levels: 5, price: 3500 },
];

/** Prizes of completed stages, by the stage's number from 1, and the skins of their gifts. */
export const wardrobePrizes: Record<number, { prize: Reward; gift: string } | undefined> = {
  4: { prize: { gold: 100 }, gift: 'pink' },
  8: { prize: { gold: 300 }, gift: 'blue' },
  12: { prize: { gold: 500 }, gift: 'green' },
};
