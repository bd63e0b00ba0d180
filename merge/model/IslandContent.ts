import type { LevelContent } from '../../framework/levels/episodes/LevelContent';

/** The island as it is stored in its episode's bundle: the only level of the merge game. */
export interface IslandContent extends LevelContent {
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
}
