import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

interface ValuableOptions {
  /** Amount paid for collecting each stage. A stage with 0 can only merge. */
  amounts: readonly number[];
  /** Experience for creating each stage. */
  exp: readonly number[];
  /** First stage with a glitter effect. */
  shineFrom?: number;
}

/** Coins, rubies and soldiers on the island. Soldiers fly to their counter in several groups. */
export const ValuableFamily = (code: string, { amounts, exp, shineFrom = Infinity }: ValuableOptions): FamilyDraft => ({
  type: 'valuables',
  units: amounts.map((value, stage) => ({
    value,
    ...(value > 0 && (code === 'wands' ? { divideCollectible: true } : { collectible: true })),
    ...createPrize(exp[stage]),
    ...(stage >= shineFrom && { shine: true }),
  })),
});
