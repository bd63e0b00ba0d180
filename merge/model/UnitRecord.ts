import type { Cell } from './Cell';

/** Family and stage of a unit. */
export interface UnitKind {
  code: string;
  stage: number;
}

/**
 * Saved record of a unit, and the input of its constructor. Each component reads and writes its own fields. Times are
 * wall-clock milliseconds.
 */
export interface UnitRecord extends UnitKind {
  /** Number of prizes not yet given out. */
  prizesCount?: number;
  /** Battle-pass stars on the unit. */
  points?: number;
  /** Keys of the prizes, only where a new draw would give others. */
  prizes?: string[];

  /** True when the unit is fixed to its cell, like the stumps of the first island. */
  grounded?: 1 | boolean;
  /** True for a building site. */
  unbuilt?: boolean;
  /** Building time left. */
  time?: number;
  /** State of an order or a mining task. */
  state?: number;
  /** Code of the order that is being cooked. */
  recipe?: string;
  timeToReady?: number;
  level?: number;
  changedLevels?: number;
  /** Building time that an instant worker can still save. */
  limit?: number;
  /** Building site of an instant worker. */
  site?: Cell;
  /** Number of finished mining tasks. */
  mined?: number;
  harvested?: number;
  sinceLastHarvest?: number;
  lastHarvested?: number;
  progress?: number;
  /** The unit that a special offer sells; never saved. */
  prize?: UnitKind;
}

/** A unit with its cell in the level's design. */
export interface FieldRecord extends UnitRecord {
  x: number;
  y: number;
}

/** The saved record of a cell. */
export interface CellEntry {
  x: number;
  y: number;
  data: UnitRecord;
  /** True when the unit has lost its cell and waits for a free one. */
  kickout?: boolean;
}
