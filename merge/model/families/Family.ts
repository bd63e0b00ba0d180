import type { Cell } from '../Cell';
import type { ResourcePrize } from '../Prizes';
import type { UnitKind } from '../UnitRecord';

/** A ladder of stages: three equal units merge into one of the next stage. */
export interface Family {
  /** The family's key in `Families`. */
  code: string;
  /** The three families of a single special unit have none. */
  type?: FamilyType;
  /** What sources and generators yield; chests name themselves. */
  resource?: string;
  /** One record for each stage, the seed first. */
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

/** What a family factory returns; the table adds the code. */
export type FamilyDraft = Omit<Family, 'code'>;

/**
 * What a unit of one stage is able to do. Most fields call for the behaviour component of the same name.
 * Durations are texts like `15 minutes`.
 */
export interface StageData {
  /** Paid when a unit of the stage stands there finished. */
  createPrize?: { exp: number; coins: number };
  /** Time to build a unit that came out of a merge. */
  buildable?: string;
  /** The player may throw it away. */
  removable?: boolean;
  unmergeable?: boolean;
  /** Stands where the level put it; the player can't move it. */
  important?: boolean;
  /** Not listed in the units library. */
  temporary?: boolean;
  /** What collecting it pays. */
  value?: number;
  collectible?: boolean;
  divideCollectible?: boolean;
  resourceCollectible?: boolean;
  pulsing?: boolean;
  shine?: boolean;
  bubble?: boolean;
  chest?: boolean;
  /** Energy in a chest while energy is offered. */
  energyPrize?: number;
  fruit?: boolean;
  mineable?: readonly MiningTask[];
  /** Mining cycles before the generator climbs a stage; without `levels` it stays. */
  generator?: { levels?: number };
  /** The cells it covers. */
  multicell?: readonly Cell[];
  upgradable?: UpgradeRule;
  castle?: boolean;
  instantWorker?: boolean;
  crystal?: boolean;
  heroitem?: boolean;
  makesorder?: boolean;
  /** Code of the recipe that the dish was cooked by. */
  dish?: string;
  magicplant?: { listPrize: readonly UnitKind[] | ResourcePrize; timeout: string };
  minigame?: 'minesweeper';
  specialoffer?: boolean;
  unitsshop?: boolean;
  /** Tab of the units shop that the building opens. */
  tab?: number;
  multiCellBody?: boolean;
  /** Announced, not playable yet. */
  developing?: boolean;
}

/** One job of a worker at a source, and what it costs and teaches. */
export interface MiningTask {
  time: string;
  exp: number;
  energy: number;
}

/** How a scaffold or a castle grows with the items brought to it. */
export interface UpgradeRule {
  /** Items for one level. */
  stages: number;
  /** Level at the start. */
  level: number;
  /** Stage of the resource item that it takes. */
  collectedStage: number;
  /** A full scaffold becomes the next stage, a full castle just a level higher. */
  moveToNextStageOnUpgrade?: boolean;
  /** Progress at which the picture changes. */
  changeImageStages?: readonly number[];
}
