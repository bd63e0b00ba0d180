/** When something may be offered to the player, or done behind his back. */
export type Moment =
  /** Once, when all services stand. */
  | 'STARTUP'
  /** While a scene between two games is built. */
  | 'INTERMEDIATE'
  | 'VICTORY'
  | 'LOSE'
  | 'AFTER_GAME_FINISH'
  /** A game's intro ends. */
  | 'AFTER_GAME_START'
  /** The player is back, and no flow runs. */
  | 'ONSHOW'
  /** The player is back, whatever runs. */
  | 'ONSHOW_NO_FOCUS_CHECK'
  /** No flow runs any more: on the main scene, in a game, on a scene of the game around the levels, elsewhere. */
  | 'FREE_FOCUS_MAIN'
  | 'FREE_FOCUS_GAME'
  | 'FREE_FOCUS_METHA'
  | 'FREE_FOCUS_OTHER'
  /** Nothing is pending in the merge game. */
  | 'EMPTY_COUNTER';

export const FREE_FOCUS: readonly Moment[] = ['FREE_FOCUS_MAIN', 'FREE_FOCUS_GAME', 'FREE_FOCUS_OTHER'];
export const ONSHOW_OR_STARTUP: readonly Moment[] = ['ONSHOW', 'STARTUP'];

/** One thing that the game does by itself at certain moments. */
export interface Placement {
  /** Also names its last start in the player's storage. */
  name: string;
  at: readonly Moment[];
  /** Higher goes first; 0 when missing. */
  priority?: number;
  /** The least time between two starts, such as "3 day". */
  interval?: string;
  filter?: () => boolean;
  action: () => void;
}
