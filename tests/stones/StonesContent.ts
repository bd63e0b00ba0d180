import type { LevelContent } from '../../framework/levels/episodes/LevelContent';

/** A level as stored in its episode. */
export interface StonesContent extends LevelContent {
  /** Rows from top to bottom, one letter a stone: its colour. */
  stones: string[];
  moves: number;
}
