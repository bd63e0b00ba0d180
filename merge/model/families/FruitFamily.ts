import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

/**
 * From the seed to the fruit-bearing plant, the fruit, and the withered plant that a worker removes. The plant is ripe
 * again after `hours`.
 */
export const FruitFamily = ({ hours }: { hours: number }): FamilyDraft => ({
  type: 'fruit',
  units: [
    { removable: true },
    { ...createPrize(1, 1), removable: true },
    { ...createPrize(2, 2), removable: true },
    { ...createPrize(3, 3), fruit: { timeout: `${hours} hours` }, unmergeable: true },
    { pulsing: true, collectible: true, value: 1, unmergeable: true },
    { mineable: [{ time: '15 seconds', exp: 5, energy: 5 }] },
  ],
});
