/*
 * Checks the limit on saved games, and the exchange of records between `GameSyncer` and the shared
 * `gameSaver`. The storage keys depend on the config and social stubs, so these are set before
 * each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { GameSaver, gameSaver } from './GameSaver';
import { GameSyncer } from './GameSyncer';
import { getStoreKey } from './getStoreKey';

beforeEach(() => {
  const social = { getLocalStoragePreffix: () => '_nosocial' };
  Object.assign(quarvel, { config: { type: 'merge', prefix: 'hollowmere' }, social });
  DataLoader.init(undefined, 'test');
  // `gameSaver` is one object for the whole module, so records of an earlier test would remain in
  // its memory.
  gameSaver.games.clear();
});

test('only the ten latest games are kept, in memory and in local storage', () => {
  const saver = new GameSaver();
  // Saves levels 0 to 10. At level 10 the map already holds ten records, so the oldest, level 0,
  // is dropped.
  for (let level = 0; level < 11; level++) saver.saveInfo(getStoreKey(1, level), { level });
  // Writes out the queued saves. The second saver starts with an empty map and can find the games
  // only in storage.
  DataLoader.processSaveQueue();
  const stored = new GameSaver();
  const load = (one: GameSaver, level: number) => one.load(getStoreKey(1, level));
  expect([load(saver, 0), load(stored, 0)]).toEqual([undefined, undefined]);
  expect([load(saver, 1), load(stored, 10)]).toEqual([{ level: 1 }, { level: 10 }]);
  expect(DataLoader.load(DataLoaderTypes.GAME_SAVE_FIFO)).toHaveLength(10);
});

test('the synced record has episode and level added, and loses them when it is read back', () => {
  expect(GameSyncer.getInfo()).toBeUndefined();
  GameSyncer.saveInfo({ coins: 7, episode: 0, level: 0 });
  expect(gameSaver.load('hollowmere_nosocial_level_0x0')).toEqual({ coins: 7 });
  expect(GameSyncer.getInfo()).toEqual({ coins: 7, episode: 0, level: 0 });
});

test("after a finished level, the server's copy of its game is replaced", () => {
  Object.assign(quarvel, {
    config: { type: 'match3' },
    user: { getCurrentLevel: () => ({ episodeNo: 1, levelNo: 2 }) },
  });
  GameSyncer.saveInfo({ moves: 7, episode: 1, level: 2 });
  expect(GameSyncer.getInfo()).toEqual({ moves: 7, episode: 1, level: 2 });
  gameSaver.removeSave(getStoreKey(1, 2));
  // The removed game leaves an empty record for the current level, not undefined as in the test
  // above, where nothing had been saved.
  expect(GameSyncer.getInfo()).toEqual({});
});
