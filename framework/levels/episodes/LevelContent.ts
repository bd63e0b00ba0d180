/** A level as stored in its episode's bundle. The merge game's only level is the island. */
export interface LevelContent {
  episodeNo?: number | string;
  levelNo?: number;
  version?: number;
  hard?: boolean;
  tricky?: boolean;
  /** One string a row, one letter a cell: water, lower and upper grass. */
  map: string[];
  visibleBox: { width?: number; height: number; cutLeft?: number; cutRight?: number };
  /** The region of each cell, one letter each. */
  terrains: string[];
  /** Units that the level starts with; those under fog appear when their fog block opens. */
  field: { x: number; y: number; code: string; stage: number }[];
  /** Named areas of cells. One with a fog block's name is covered by that fog. */
  regions: Record<string, { positions: { x: number; y: number }[]; head?: { x: number; y: number } }>;
  decorators: { code: string; x: number; y: number; dx?: number; dy?: number; rotation?: number; scale?: number }[];
  comments?: string;
}

/** A level can have several versions in the bundle; the newest is played. */
export type LevelEntry = LevelContent | LevelContent[];
export type LevelsDocument = LevelEntry[] | { levels: LevelEntry[]; debug?: boolean };
