import type { ResourcePrize } from '../Prizes';
import type { UnitKind } from '../UnitRecord';
import { createPrize } from './createPrize';
import type { FamilyDraft, FamilyType } from './Family';

const exp = [0, 50, 200];
const coins = [0, 10, 30];

/** Plants that have prizes in every stage, every six hours, and can still merge. */
const PrizePlantFamily = (
  type: FamilyType,
  length: number,
  prizeOf: (stage: number) => UnitKind[] | ResourcePrize,
): FamilyDraft => ({
  type,
  units: Array.from({ length }, (_, stage) => ({
    magicplant: { listPrize: prizeOf(stage), timeout: '6 hours' },
    shine: true,
    ...createPrize(exp[stage], coins[stage]),
  })),
});

export const RubiesPlantFamily = (length: number): FamilyDraft =>
  PrizePlantFamily('rubiesplant', length, (stage) => [{ code: 'rubies', stage }]);

export const CoinsPlantFamily = (length: number): FamilyDraft =>
  PrizePlantFamily('coinsplant', length, (stage) => [{ code: 'coins', stage: stage + 1 }]);

export const EnergyPlantFamily = (length: number): FamilyDraft =>
  PrizePlantFamily('energyplant', length, (stage) => ({
    resource: true,
    type: 'energy',
    amount: [3, 10, 35][stage]!,
    flyAmount: [1, 3, 5][stage],
    infoViewImage: 'flying_energy_png',
  }));
