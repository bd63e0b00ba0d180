import type { Cell } from './Cell';
import type { Merge } from './Merge';

/** The game being played. Everything that lives on the island reaches it here. */
export const Game: {
  /** Nothing while the mine is dug out. */
  currentGame?: Merge;
  /** Where the unit stands whose mini-game is being played. */
  currentMiniGame?: Cell;
} = {};
