import { levels } from '../../framework/levelsNamespace';
import type { Cell } from './Cell';
import type { Merge } from './Merge';

/** Where a mini-game was entered, and what it brought when the player comes back. */
export interface MiniGameVisit extends Cell {
  reward?: { coins?: number; energy?: number; gold?: number; canceled?: boolean };
  /** A battle for this cell's fog was won. */
  fog?: boolean;
}

/** The game being played, as the merge world sees it. Everything that lives on the island reaches the game here. */
export const Game = levels as {
  /** Nothing while a mini-game is played. */
  currentGame?: Merge;
  currentMiniGame?: MiniGameVisit;
};

/** Returns the running game; throws between two scenes and during a mini-game, when there is none. */
export function getGame(): Merge {
  const { currentGame } = Game;
  if (!currentGame) throw new Error('No game is running');
  return currentGame;
}
