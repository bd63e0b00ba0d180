import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

const exp = [0, 1, 2, 3, 5, 10, 25, 40, 50, 70, 100, 120, 150];
const coins = [0, 1, 1, 1, 2, 3, 5, 5, 5, 7, 7, 8, 10];

/** Items of a hero. The last stage is the hero itself, which takes orders. */
export const HeroFamily = (length: number): FamilyDraft => ({
  type: 'hero',
  units: Array.from({ length }, (_, stage) =>
    stage === length - 1
      ? { makesorder: true, unmergeable: true }
      : { heroitem: true, ...createPrize(exp[stage], coins[stage]) },
  ),
});
