import { createPrize } from './createPrize';
import type { FamilyDraft } from './Family';

type ByStage = readonly [number, number, number];

const exp: Record<string, ByStage> = {
  treasure: [0, 1, 2],
  sacks: [0, 1, 2],
  coinsplantchest: [0, 1, 2],
  rubiesplantchest: [0, 1, 2],
  energyplantchest: [0, 1, 2],
  woodchest: [0, 1, 3],
  stonechest: [0, 5, 15],
  wagonchest: [0, 5, 15],
  bamboochest: [0, 5, 15],
  sapphirechest: [0, 5, 15],
};
const energy: Record<string, ByStage> = {
  treasure: [4, 12, 36],
  freechest: [1, 3, 9],
  sacks: [1, 3, 9],
  dailytaskchest: [15, 30, 60],
};
const usualEnergy: ByStage = [3, 9, 27];

/** A chest in three sizes. `ChestListPrize` defines the contents. */
export const ChestFamily = (code: string): FamilyDraft => ({
  type: 'chest',
  resource: code,
  units: [0, 1, 2].map((stage) => ({
    chest: true,
    energyPrize: (energy[code] ?? usualEnergy)[stage],
    ...createPrize(exp[code]?.[stage]),
  })),
});
