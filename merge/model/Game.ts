import { levels } from '../../framework/levelsNamespace';
import type { Cell } from './Cell';
import type { Merge } from './Merge';

/** The cell that started a mini-game, and the result for the return to the island. */
export interface MiniGameVisit extends Cell {
  reward?: { coins?: number; energy?: number; gold?: number; canceled?: boolean };
  /** True when a battle for this cell's fog was won. */
  fog?: boolean;
  /** True when the daily task has counted this round in the mine. */
  isCounted?: boolean;
}

/** `levels` with the types of the merge game. */
export const Game = levels as {
  /** Undefined between two scenes and during a mini-game. Use `getGame()` where a game must be running. */
  currentGame?: Merge;
  /** The mini-game that the player is in or returns from, with its rewards. */
  currentMiniGame?: MiniGameVisit;
};

/** Returns the running game. Throws between two scenes and during a mini-game. */
export function getGame(): Merge {
  const { currentGame } = Game;
  if (!currentGame) throw new Error('No game is running');
  return currentGame;
}
