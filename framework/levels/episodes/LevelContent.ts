/** A level as its episode's bundle carries it. The merge game's one level is the island. */
export interface LevelContent {
  episodeNo?: number | string;
  levelNo?: number;
  version?: number;
  hard?: boolean;
  tricky?: boolean;
  /** One text a row, one letter a cell: water, lower and upper grass. */
  map: string[];
  visibleBox: { width?: number; height: number; cutLeft?: number; cutRight?: number };
  /** The land of each cell, one letter each. */
  terrains: string[];
  /** What stands where by design; a fog block that opens reveals it. */
  field: { x: number; y: number; code: string; stage: number }[];
  /** Named places; one whose name is a fog block's lies under that fog. */
  regions: Record<string, { positions: { x: number; y: number }[]; head?: { x: number; y: number } }>;
  decorators: { code: string; x: number; y: number; dx?: number; dy?: number; rotation?: number; scale?: number }[];
  comments?: string;
}

/** A level may stand in the bundle in several versions; the newest is played. */
export type LevelEntry = LevelContent | LevelContent[];
export type LevelsDocument = LevelEntry[] | { levels: LevelEntry[]; debug?: boolean };
