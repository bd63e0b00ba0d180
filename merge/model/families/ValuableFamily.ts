import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

interface ValuableOptions {
  /** What each stage pays when it is collected; a stage worth nothing can only be merged. */
  amounts: readonly number[];
  /** Experience for making each stage. */
  exp: readonly number[];
  /** First stage that shines. */
  shineFrom?: number;
}

/** Coins, rubies and soldiers lying on the island. Soldiers leave in several small groups. */
export const ValuableFamily = (code: string, { amounts, exp, shineFrom = Infinity }: ValuableOptions): FamilyDraft => ({
  type: 'valuables',
  units: amounts.map((value, stage) => ({
    value,
    ...(value > 0 && (code === 'wands' ? { divideCollectible: true } : { collectible: true })),
    ...createPrize(exp[stage]),
    ...(stage >= shineFrom && { shine: true }),
  })),
});
