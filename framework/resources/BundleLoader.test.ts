import { beforeEach, expect, test, vi } from 'vitest';
import { nativeBridges } from '../core/platform/nativeBridges';
import { quarvel } from '../quarvel';
import { Bundle } from './Bundle';
import type { BundleFiles, LoadError } from './BundleFiles';
import { BundleLoader } from './BundleLoader';
import { type BundleEntry, bundles } from './bundles';
import { getDocument } from './documents';
import { unminifyBundles } from './unminifyBundles';
import { processVirtualFrame, processVirtualUrl } from './virtualLinks';

interface Download {
  items: unknown[];
  onDone?: () => void;
  onError?: (error: LoadError) => void;
}

let downloads: Download[];
let loader: BundleLoader;
const released: string[] = [];
const open = vi.fn();

const files: BundleFiles = {
  load: (items, listeners) => void (items.length && downloads.push({ items, ...listeners })),
  get: () => ({ texts: { hello: 'Hi' } }),
  addFrames: vi.fn(),
  release: (path) => void released.push(path),
  refreshLinkedPictures: vi.fn(),
};

const fail = (status: number) => downloads.at(-1)!.onError!({ status });

beforeEach(() => {
  unminifyBundles({
    game: {
      urls: { json: '@%n.json', png: '@%n.png', hit: '~sounds/hit.mp3' },
      jsons: { texts: '@texts.json' },
      frames: { ruby: '#%n-ruby.png' },
    },
    tiles: { urls: { png: '@%n.png', hit: '~sounds/hit.mp3' }, frames: { ruby: '#%n-ruby.png' } },
    merge: { urls: {}, injectTo: ['game', 'tiles'], frameIds: ['ruby'], soundIds: ['hit'] },
  });
  downloads = [];
  released.length = 0;
  open.mockReset().mockReturnValue({ close: vi.fn() });
  vi.spyOn(console, 'log').mockReturnValue();
  loader = new BundleLoader(files);
  Object.assign(quarvel, {
    bundleLoader: loader,
    config: {},
    eventLogger: { logEvent: vi.fn() },
    scenes: { isLoaderScene: () => false, isSceneShown: () => true, runningScene: () => undefined },
    windows: { open },
    versionChecker: { loadClientVersion: (done: () => void) => done(), isClientVersionActual: () => false },
  });
});

test('a bundle is loaded once for all callers and released after the last one', () => {
  const heard: string[] = [];
  loader.loadBundle('game', { onSuccess: () => heard.push('first') });
  loader.loadBundles(['game', 'game'], { onSuccess: () => heard.push('both') });
  expect(downloads).toHaveLength(1);
  expect(downloads[0]!.items).not.toContain('res/packed/sounds/hit.mp3');
  downloads[0]!.onDone!();
  loader.loadBundle('game', { onSuccess: (entry: BundleEntry) => heard.push(entry.frames.ruby!) });
  expect(heard).toEqual(['first', 'both', '#game-ruby.png']);
  expect(getDocument(bundles.game!.jsons.texts)).toEqual({ hello: 'Hi' });

  loader.loadBundle('tiles');
  downloads.at(-1)!.onDone!();
  for (let holder = 0; holder < 4; holder++) {
    expect(loader.isLoaded('game')).toBe(true);
    loader.deleteBundle('game');
  }
  expect([loader.isLoaded('game'), loader.isUnused('game'), released]).toEqual([false, true, []]);
  loader.clearUnusedResources();
  expect(released).toEqual(['res/packed/game/%r/game.json', 'res/packed/game/%r/game.png']);
});

test('an object that loads its own bundles can stand for a name', () => {
  const options = { onSuccess: vi.fn() };
  const level = { loadBundle: vi.fn() };
  loader.loadBundle(level, options);
  expect([level.loadBundle.mock.calls, downloads]).toEqual([[[options]], []]);
});

test('a postponed texture atlas is loaded after the start, and whenAllSheetsAreHere waits for it', () => {
  const list = '<plist>of the game</plist>';
  vi.spyOn(files, 'get').mockReturnValueOnce({ plist: list });
  unminifyBundles({
    game: { urls: { json: '@%n.json', png: '@%n.png' }, jsons: { plist: '@%n.plist' } },
    first: { urls: { png: '@%n.png' }, standsInFor: ['game'] },
  });
  const heard = vi.fn();
  loader.lateSheets.postpone();
  loader.loadBundle('game');
  expect(downloads[0]!.items).toEqual(['res/packed/game/%r/game.json']);
  downloads[0]!.onDone!();
  expect(loader.isLoaded('game')).toBe(true);
  loader.whenAllSheetsAreHere(heard);
  expect(open).toHaveBeenLastCalledWith('WaitWindow');

  loader.lateSheets.bring();
  expect([files.addFrames, heard].map((spy) => vi.mocked(spy).mock.calls.length)).toEqual([0, 0]);
  downloads[1]!.onDone!();
  expect(files.addFrames).toHaveBeenCalledWith(list, 'res/packed/game/%r/game.png');
  expect(heard).toHaveBeenCalledOnce();
  expect(open.mock.results[0]!.value.close).toHaveBeenCalledOnce();
});

test.each([
  { status: 500, attempts: 3 },
  { status: 404, attempts: 1 },
])('a failure with status $status is reported after $attempts attempts, and the next request starts again', (row) => {
  const onFailure = vi.fn();
  loader.loadBundle('game', { onFailure });
  for (let attempt = 0; attempt < row.attempts; attempt++) {
    expect(onFailure).not.toHaveBeenCalled();
    fail(row.status);
  }
  expect(downloads).toHaveLength(row.attempts);
  expect(onFailure).toHaveBeenCalledWith({ status: row.status });
  loader.loadBundle('game');
  expect(downloads).toHaveLength(row.attempts + 1);
});

test('a failed load that blocks the player offers a restart', () => {
  loader.loadBundle('game', { blocked: true });
  expect(open).toHaveBeenLastCalledWith('WaitWindow');
  fail(404);
  expect(open).toHaveBeenLastCalledWith('RestartWindow');
  expect(open.mock.results[0]!.value.close).toHaveBeenCalled();
});

test('deleting a bundle while it loads ends the wait and calls no callback', () => {
  const onEnd = vi.fn();
  const onFree = vi.fn();
  const startAndLetGo = () => {
    loader.loadBundle('game', { blocked: true, onSuccess: onEnd, onFailure: onEnd });
    loader.whenLoadFinish(onFree);
    loader.deleteBundle('game');
  };
  startAndLetGo();
  expect(onFree).toHaveBeenCalled();
  downloads[0]!.onDone!();
  startAndLetGo();
  fail(404);
  expect([onEnd.mock.calls.length, loader.isLoaded('game')]).toEqual([0, false]);
  expect(open).not.toHaveBeenCalledWith('RestartWindow');
});

test('effects are downloaded ahead, music isn’t, and nothing where the phone app plays the sounds', () => {
  const game = new Bundle('game');
  game.data.urls.music = 'res/packed/sounds/background_music.mp3';
  expect(game.listEffectUrls()).toEqual(['res/packed/sounds/hit.mp3']);
  nativeBridges.AudioPlugin = { sendBatch: () => {} };
  expect(game.listEffectUrls()).toEqual([]);
  delete nativeBridges.AudioPlugin;
});

test('a virtual link leads to the first loaded bundle', () => {
  const ruby = bundles.merge!.frames.ruby!;
  const hit = bundles.merge!.urls.hit!;
  expect(processVirtualFrame(ruby)).toBeUndefined();
  loader.loadBundle('tiles');
  downloads.at(-1)!.onDone!();
  expect(processVirtualFrame(ruby)).toBe('#tiles-ruby.png');
  loader.loadBundle('game');
  downloads.at(-1)!.onDone!();
  expect(processVirtualFrame(ruby)).toBe('#game-ruby.png');
  loader.deleteBundles(['game', 'tiles']);
  expect([processVirtualUrl(hit), processVirtualUrl(hit, { useUnusedBundles: true })]).toEqual([
    undefined,
    'res/packed/sounds/hit.mp3',
  ]);
});
