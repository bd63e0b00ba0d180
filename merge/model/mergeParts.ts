import { Fogs } from '../progression/fog/Fogs';
import { Quests } from '../progression/quests/Quests';
import { MergeTutorials } from '../progression/tutorials/MergeTutorials';
import { QuietAdvice } from './quiet/QuietAdvice';
import { QuietPart } from './quiet/QuietPart';
import { QuietPushes } from './quiet/QuietPushes';
import { QuietShop } from './quiet/QuietShop';
import { QuietTutorial } from './quiet/QuietTutorial';

/**
 * The models that the game makes beside its own, in the order in which it makes them. A class that takes the place of
 * a quiet one is imported here and named in the type and in the table. It may import anything of `merge/model` but
 * `Merge`, which it reaches as `Game.currentGame`.
 */
export type EnergyLottery = QuietPart;
export type EnergyProducts = QuietPart;
export type PixelsPlanner = QuietPart;
export type BarrelPlanner = QuietPart;
export type UnitsShop = QuietShop;
export type MergeAdvice = QuietAdvice;
export type MergeTutorial = QuietTutorial;
export type MergePushes = QuietPushes;
export type { Fogs, Quests };

export const mergeParts = {
  EnergyLottery: QuietPart,
  EnergyProducts: QuietPart,
  PixelsPlanner: QuietPart,
  BarrelPlanner: QuietPart,
  UnitsShop: QuietShop,
  Fogs,
  MergeAdvice: QuietAdvice,
  MergeTutorial: QuietTutorial,
  MergePushes: QuietPushes,
  Quests,
  /** The tutorial that shows how the first hero is merged. */
  firstTutorial: MergeTutorials.dwarf,
};
