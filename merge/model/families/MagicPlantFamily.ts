import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

const exp = [0, 1, 2, 3, 5, 10, 15, 25, 150];
const coins = [0, 0, 1, 2, 3, 5, 10, 15, 20];

/** A plant with many stages. The last one grows a full crystal every day. */
export const MagicPlantFamily = (length: number): FamilyDraft => ({
  type: 'magicplant',
  units: Array.from({ length }, (_, stage) => ({
    ...createPrize(exp[stage], coins[stage]),
    ...(stage > 4 && { shine: true }),
    ...(stage === length - 1 && {
      magicplant: { listPrize: [{ code: 'crystal', stage: 3 }], timeout: '24 hours' },
      unmergeable: true,
    }),
  })),
});
