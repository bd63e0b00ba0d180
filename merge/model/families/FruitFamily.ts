import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

/** From the seed to the plant that bears fruit, the fruit itself, and the spent plant that a worker clears. */
export const FruitFamily = (): FamilyDraft => ({
  type: 'fruit',
  units: [
    { removable: true },
    { ...createPrize(1, 1), removable: true },
    { ...createPrize(2, 2), removable: true },
    { ...createPrize(3, 3), fruit: true, unmergeable: true },
    { pulsing: true, collectible: true, value: 1, unmergeable: true },
    { mineable: [{ time: '15 seconds', exp: 5, energy: 5 }] },
  ],
});
