/** Moments at which placements run. */
export type Moment =
  /** Once, when all services exist. */
  | 'STARTUP'
  /** While a scene between two games is being created. */
  | 'INTERMEDIATE'
  | 'VICTORY'
  | 'LOSE'
  | 'AFTER_GAME_FINISH'
  /** After a game's intro. */
  | 'AFTER_GAME_START'
  /** The page is visible again, and no flow is running. */
  | 'ONSHOW'
  /** The page is visible again, whether a flow is running or not. */
  | 'ONSHOW_NO_FOCUS_CHECK'
  /** The focus has become free: on the main scene, in a game, on a scene of the game around the levels, elsewhere. */
  | 'FREE_FOCUS_MAIN'
  | 'FREE_FOCUS_GAME'
  | 'FREE_FOCUS_METHA'
  | 'FREE_FOCUS_OTHER'
  /** The merge game has no pending work. */
  | 'EMPTY_COUNTER';

export const FREE_FOCUS: readonly Moment[] = ['FREE_FOCUS_MAIN', 'FREE_FOCUS_GAME', 'FREE_FOCUS_OTHER'];
export const ONSHOW_OR_STARTUP: readonly Moment[] = ['ONSHOW', 'STARTUP'];

/** An action that the game starts by itself at certain moments. */
export interface Placement {
  /** Also the storage key of its last start. */
  name: string;
  at: readonly Moment[];
  /** Higher ones run first; 0 by default. */
  priority?: number;
  /** Shortest time between two starts, for example "3 day". */
  interval?: string;
  filter?: () => boolean;
  action: () => void;
}
