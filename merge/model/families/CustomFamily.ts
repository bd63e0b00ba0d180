import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

const exp = [0, 5, 10, 15, 25];

/** Special units: the worker that builds at once in its last stage, and the crystal that merges with any unit. */
export const CustomFamily = (
  length: number,
  options: { shine?: boolean; instantWorker?: boolean; crystal?: boolean },
): FamilyDraft => ({
  type: 'custom',
  units: Array.from({ length }, (_, stage) => ({
    ...createPrize(exp[stage]),
    ...(options.shine && stage > 0 && { shine: true }),
    ...(options.instantWorker && stage === length - 1 && { instantWorker: true }),
    ...(options.crystal && { crystal: true }),
  })),
});
