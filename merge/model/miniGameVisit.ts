import { read } from '../../framework/core/read';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import type { Cell } from './Cell';
import { Game, type MiniGameVisit } from './Game';

const readVisit = read.record(
  {
    x: read.whole(0),
    y: read.whole(0),
    reward: read.record({ coins: read.amount, energy: read.amount, gold: read.amount, canceled: read.flag }),
    fog: read.flag,
    isCounted: read.flag,
  },
  'x',
  'y',
);

/**
 * The mini-game that the player has left the island for. Its result is saved as soon as it is decided and paid when the
 * island opens, also after the page was closed in between.
 */
export const miniGameVisit = {
  /** Starts a round in the mine. While nothing is decided, closing the page cancels it, and the den stays open. */
  enterMine({ x, y }: Cell): MiniGameVisit {
    const visit: MiniGameVisit = { x, y, isCounted: loadVisit()?.isCounted };
    store({ ...visit, reward: { canceled: true } });
    return visit;
  },

  /** Returns true when the daily task should count the round. The repetition of a cancelled round doesn't count. */
  countRound(): boolean {
    const { currentMiniGame: visit } = Game;
    if (visit?.isCounted) return false;
    if (visit) {
      visit.isCounted = true;
      store({ ...visit, reward: { canceled: true } });
    }
    return true;
  },

  /** Saves the reward that is paid if the page is closed before `end`. */
  storeFallback(reward: MiniGameVisit['reward']): void {
    const { currentMiniGame: visit } = Game;
    if (visit) store({ ...visit, reward });
  },

  /** Saves the final result. */
  end(result: Pick<MiniGameVisit, 'reward' | 'fog'>): void {
    const { currentMiniGame: visit } = Game;
    if (visit) store(Object.assign(visit, result));
  },

  /** Loads the result of an earlier page, unless this page has one. */
  restore(): void {
    Game.currentMiniGame ??= loadVisit();
  },

  /** Drops the result, because another island replaces the one it belongs to. */
  forget(): void {
    Game.currentMiniGame = undefined;
    DataLoader.remove(DataLoaderTypes.MINI_GAME_VISIT);
  },

  /** Returns the result once, for payment. */
  take(): MiniGameVisit | undefined {
    const { currentMiniGame: visit } = Game;
    Game.currentMiniGame = undefined;
    // The record of a cancelled round is kept for the next one: it tells whether the round has been counted.
    if (visit && !visit.reward?.canceled) DataLoader.remove(DataLoaderTypes.MINI_GAME_VISIT);
    return visit;
  },
};

const loadVisit = () => readVisit(DataLoader.load(DataLoaderTypes.MINI_GAME_VISIT));
const store = (visit: MiniGameVisit) => DataLoader.save(DataLoaderTypes.MINI_GAME_VISIT, visit);
