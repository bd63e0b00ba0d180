import type { Placement } from '../../flow/placements/Placement';
import { bonusWorldPlacements } from '../bonusWorld/bonusWorldPlacements';
import { boosterPlacements } from '../boosters/boosterPlacements';
import { cupPlacements } from '../cup/cupPlacements';
import { gameModelPlacements } from '../gameModelPlacements';
import { mapPlacements } from '../map/mapPlacements';
import { wardrobePlacements } from '../seasons/presentClothes';
import { slotMachinePlacements } from '../slotMachine/slotMachinePlacements';

/** Placements of games with levels: actions that start by themselves at a moment such as a free focus. */
export const createLevelPlacements = (): Placement[] => [
  ...bonusWorldPlacements(),
  ...boosterPlacements(),
  ...cupPlacements(),
  ...gameModelPlacements(),
  ...mapPlacements(),
  ...wardrobePlacements(),
  ...slotMachinePlacements(),
];
