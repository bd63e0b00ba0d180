import type { Cell } from '../Cell';
import type { ResourcePrize } from '../Prizes';
import type { UnitKind } from '../UnitRecord';

/** A sequence of stages. Three equal units merge into one of the next stage. */
export interface Family {
  /** Key in `Families`. */
  code: string;
  /** Undefined for three families with a single special unit. */
  type?: FamilyType;
  /** Resource of a source or generator. For chests, their own code. */
  resource?: string;
  /** One record for each stage, the lowest first. */
  units: readonly StageData[];
}

export type FamilyType =
  | 'resource'
  | 'fruit'
  | 'chest'
  | 'valuables'
  | 'custom'
  | 'source'
  | 'generator'
  | 'dish'
  | 'hero'
  | 'decorator'
  | 'magicplant'
  | 'rubiesplant'
  | 'coinsplant'
  | 'energyplant'
  | 'unitsshop';

/** Result of a family function; `Families` adds the code. */
export type FamilyDraft = Omit<Family, 'code'>;

/** Abilities of a stage. Most fields add the component of the same name. Durations are strings such as `15 minutes`. */
export interface StageData {
  /** Reward for creating or finishing a unit of the stage. */
  createPrize?: { exp: number; coins: number };
  /** Building time after a merge. */
  buildable?: string;
  /** True when players may delete the unit. */
  removable?: boolean;
  unmergeable?: boolean;
  /** True when the unit must stay on its cell of the level. */
  important?: boolean;
  /** True when the units library doesn't list it. */
  temporary?: boolean;
  /** Amount paid when it is collected. */
  value?: number;
  collectible?: boolean;
  divideCollectible?: boolean;
  resourceCollectible?: boolean;
  pulsing?: boolean;
  shine?: boolean;
  bubble?: boolean;
  chest?: boolean;
  /** Energy in a chest during the energy event. */
  energyPrize?: number;
  /** Time between two harvests. */
  fruit?: { timeout: string };
  mineable?: readonly MiningTask[];
  /** Mining cycles until the next stage. Undefined for the last stage. */
  generator?: { levels?: number };
  /** Offsets of the cells that it covers. */
  multicell?: readonly Cell[];
  upgradable?: UpgradeRule;
  castle?: boolean;
  instantWorker?: boolean;
  crystal?: boolean;
  heroitem?: boolean;
  makesorder?: boolean;
  /** Code of the dish's recipe. */
  dish?: string;
  magicplant?: { listPrize: readonly UnitKind[] | ResourcePrize; timeout: string };
  minigame?: 'minesweeper';
  specialoffer?: boolean;
  unitsshop?: boolean;
  /** Tab of the units shop that the building opens. */
  tab?: number;
  multiCellBody?: boolean;
  /** True for announced units that do nothing yet. */
  developing?: boolean;
}

/** A worker's task at a source, with its cost in energy and its experience. */
export interface MiningTask {
  time: string;
  exp: number;
  energy: number;
}

/** Rules for the growth of a scaffold or castle. */
export interface UpgradeRule {
  /** Items needed for a level. */
  stages: number;
  /** Initial level. */
  level: number;
  /** Stage of the items that it takes. */
  collectedStage: number;
  /** True when a full building becomes the next stage; false when it reaches the next level. */
  moveToNextStageOnUpgrade?: boolean;
  /** Numbers of items at which the image changes. */
  changeImageStages?: readonly number[];
}
