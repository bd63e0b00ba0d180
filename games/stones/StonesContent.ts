import type { LevelContent } from '../../framework/levels/episodes/LevelContent';

/** A level as stored in its episode. */
export interface StonesContent extends LevelContent {
  /** Rows from top to bottom. Each letter is the colour of a stone. */
  stones: string[];
  moves: number;
}
