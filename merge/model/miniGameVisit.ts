import { read } from '../../framework/core/read';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import { Game, type MiniGameVisit } from './Game';

const readVisit = read.record(
  {
    x: read.whole(0),
    y: read.whole(0),
    reward: read.record({ coins: read.amount, energy: read.amount, gold: read.amount, canceled: read.flag }),
    fog: read.flag,
  },
  'x',
  'y',
);

/**
 * Where the player has gone from the island, and what it brings him. What is decided is stored at once: a victory or a
 * find waits for him on the island, also when the page is killed on his way home.
 */
export const miniGameVisit = {
  /** What waits on the island, should the player never come back from where he goes now. */
  store(visit: MiniGameVisit): void {
    DataLoader.save(DataLoaderTypes.MINI_GAME_VISIT, visit);
  },

  /** Who is torn out of the game finds it ready again, and the rubies that he has paid in it. */
  cancelIfLost(gold = 0): void {
    const { currentMiniGame: visit } = Game;
    if (visit) this.store({ ...visit, reward: { canceled: true, ...(gold && { gold }) } });
  },

  /** The game is decided: this is what it brings. */
  end(result: Pick<MiniGameVisit, 'reward' | 'fog'>): void {
    const { currentMiniGame: visit } = Game;
    if (visit) this.store(Object.assign(visit, result));
  },

  /** The island opens, in the same run of the page or in a later one. */
  restore(): void {
    Game.currentMiniGame ??= readVisit(DataLoader.load(DataLoaderTypes.MINI_GAME_VISIT));
  },

  /** The island that it was for is gone. */
  forget(): void {
    Game.currentMiniGame = undefined;
    DataLoader.remove(DataLoaderTypes.MINI_GAME_VISIT);
  },

  /** Hands the result over to who pays it, once. */
  take(): MiniGameVisit | undefined {
    const { currentMiniGame: visit } = Game;
    Game.currentMiniGame = undefined;
    if (visit) DataLoader.remove(DataLoaderTypes.MINI_GAME_VISIT);
    return visit;
  },
};
