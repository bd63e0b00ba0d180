import type { Cell } from './Cell';

/** Family and stage say what a unit is. */
export interface UnitKind {
  code: string;
  stage: number;
}

/**
 * What a unit is made from and what is stored of it, one record for each cell of the island.
 * Below the first fields each component reads and writes its own. Times are wall-clock milliseconds.
 */
export interface UnitRecord extends UnitKind {
  /** Prizes not yet given out. */
  prizesCount?: number;
  /** Battle-pass stars to collect. */
  points?: number;
  /** The prizes by key, where drawing them again would give others; mostly absent. */
  prizes?: string[];

  /** Fixed to the ground: a stump that came with the island. */
  grounded?: 1 | boolean;
  /** Still a building site. */
  unbuilt?: boolean;
  /** Building time left. */
  time?: number;
  /** State of an order or of a mining task. */
  state?: number;
  /** The order being cooked. */
  recipe?: string;
  timeToReady?: number;
  level?: number;
  changedLevels?: number;
  /** Building time that an instant worker has left. */
  limit?: number;
  /** The building site that he works on. */
  site?: Cell;
  /** Mining tasks done. */
  mined?: number;
  harvested?: number;
  sinceLastHarvest?: number;
  lastHarvested?: number;
  progress?: number;
  /** What a special offer sells; never stored. */
  prize?: UnitKind;
}

/** A unit that stands at a cell by the level's design. */
export interface FieldRecord extends UnitRecord {
  x: number;
  y: number;
}

/** A stored cell as it is read back. */
export interface CellEntry {
  x: number;
  y: number;
  data: UnitRecord;
  /** The unit lost its cell to another one and waits for a free place. */
  kickout?: boolean;
}
