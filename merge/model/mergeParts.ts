import { EnergyLottery } from '../economy/lottery/EnergyLottery';
import { UnitsShop } from '../economy/market/UnitsShop';
import { EnergyProducts } from '../economy/shop/EnergyProducts';
import { Fogs } from '../progression/fog/Fogs';
import { MergeAdvice } from '../progression/hints/MergeAdvice';
import { MergePushes } from '../progression/MergePushes';
import { PixelsPlanner } from '../progression/pixels/PixelsPlanner';
import { Quests } from '../progression/quests/Quests';
import { MergeTutorial } from '../progression/tutorials/MergeTutorial';
import { MergeTutorials } from '../progression/tutorials/MergeTutorials';
import { QuietPart } from './quiet/QuietPart';

/**
 * The models that the game makes beside its own, in the order in which it makes them. A class that takes the place of
 * a quiet one is imported here and named in the type and in the table. It may import anything of `merge/model` but
 * `Merge`, which it reaches as `Game.currentGame`.
 */
export type BarrelPlanner = QuietPart;
export type {
  EnergyLottery,
  EnergyProducts,
  Fogs,
  MergeAdvice,
  MergePushes,
  MergeTutorial,
  PixelsPlanner,
  Quests,
  UnitsShop,
};

export const mergeParts = {
  EnergyLottery,
  EnergyProducts,
  PixelsPlanner,
  BarrelPlanner: QuietPart,
  UnitsShop,
  Fogs,
  MergeAdvice,
  MergeTutorial,
  MergePushes,
  Quests,
  /** The tutorial that shows how the first hero is merged. */
  firstTutorial: MergeTutorials.dwarf,
};
