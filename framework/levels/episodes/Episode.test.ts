import { beforeEach, expect, test, vi } from 'vitest';
import { noop } from '../../core/noop';
import { Random } from '../../core/Random';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { installDocument } from '../../resources/documents';
import { Episode } from './Episode';
import { Level } from './Level';
import type { LevelContent } from './LevelContent';

const content = (fields: object) => ({ map: ['11'], field: [], ...fields }) as unknown as LevelContent;

beforeEach(() => {
  const config = { type: 'merge' };
  const bundleLoader = { loadBundle: (_: string, { onSuccess }: { onSuccess: () => void }) => onSuccess() };
  Object.assign(quarvel, { config, bundleLoader, metha: { hasLevelMap: () => false } });
  bundles.episode_0 = { urls: {}, frames: {}, jsons: { levels: 'levels' }, levelsAmount: 1 };
});

test('getLevelContent returns the newest version, synchronously when the bundle is loaded', () => {
  installDocument('levels', [[content({ comments: 'old' }), content({ version: 2, comments: 'new' })]]);
  const level = new Episode(0, 0).getLevel(5);
  let isLoaded = false;
  level.load(() => {
    isLoaded = true;
  });
  expect(isLoaded).toBe(true);
  expect(level.content).toMatchObject({ comments: 'new', version: 2, episodeNo: 0, levelNo: 0 });
});

test("an editor's choice of a version replaces the newest one outside the main scene", () => {
  installDocument('levels', [[content({ comments: 'old' }), content({ version: 2, comments: 'new' })]]);
  let isMainScene = true;
  Object.assign(quarvel, { environment: { isMainScene: () => isMainScene } });
  quarvel.config.editorMode = true;
  const choose = vi.spyOn(Episode, 'chooseVersion').mockReturnValue(0);
  const read = () => new Episode(0, 0).getLevelContent(0).comments;
  expect(read()).toBe('new');
  isMainScene = false;
  expect(read()).toBe('old');
  choose.mockRestore();
});

test('a missing bundle unblocks the screen and offers a restart, but only to a waiting player', () => {
  let fail = () => {};
  const release = vi.fn();
  const open = vi.fn();
  const loadBundle = (_: string, { onFailure }: { onFailure: (error: object) => void }) => {
    fail = () => onFailure({ status: 404 });
  };
  Object.assign(quarvel.bundleLoader, { addBlockWindow: () => release, loadBundle, deleteBundle: vi.fn() });
  Object.assign(quarvel, { windows: { open } });
  new Episode(0, 0).getLevel(0).load();
  fail();
  expect([release.mock.calls, open.mock.calls]).toEqual([[[]], [['RestartWindow']]]);

  const ahead = new Episode(0, 0);
  ahead.loadData();
  fail();
  expect(open).toHaveBeenCalledOnce();
  ahead.getLevel(0).load();
  expect(open).toHaveBeenCalledTimes(2);
});

test('destroying an episode unblocks the screen', () => {
  const release = vi.fn();
  Object.assign(quarvel.bundleLoader, { addBlockWindow: () => release, loadBundle: noop, deleteBundle: noop });
  const level = new Episode(0, 0).getLevel(0);
  level.load();
  level.unload();
  expect(release).toHaveBeenCalledOnce();
});

test('CalcHash changes with the gameplay content only', () => {
  const hashes = [
    content({ terrains: ['gg'], comments: 'a' }),
    content({ comments: 'b', version: 7, terrains: ['gg'], hint: '' }),
    content({ terrains: ['gi'] }),
  ].map(Level.CalcHash);
  expect(hashes[0]).toBe(hashes[1]);
  expect(hashes[0]).not.toBe(hashes[2]);
});

test('a special episode has its name as type, and level numbers count across episodes', () => {
  expect([new Episode('ads').type, new Episode('ice').isRegular()]).toEqual(['ads', true]);
  expect(new Episode(2, 3).getLevel(0).getHumanReadableNumber()).toBe(34);
  expect(new Episode('ice', 4).getLevel(0).getHumanReadableNumber()).toBe(5);
});

test('a cup has its own saved games, though it plays regular levels', () => {
  Object.assign(quarvel, { social: { getLocalStoragePreffix: () => '' } });
  const calcKey = (episode: number | string, type?: string) =>
    new Episode(episode, 3, { type }).getLevel(0).getStoreKey().split('_level_')[1];
  expect([calcKey(7), calcKey(7, 'dailycup'), calcKey('summer', 'bonus_world')]).toEqual([
    '3x7',
    '3x7_dailycup',
    '3xsummer',
  ]);
});

test("choosing a level by seed doesn't advance the shared random generator", () => {
  Random.seed(5);
  const choose = () => Episode.LevelChooseAlgorithm({ start: 5, finish: 6, seed: 'player' });
  expect(choose()).toEqual(choose());
  expect([choose().episodeNo, Random.state]).toEqual([5, 5]);
});
