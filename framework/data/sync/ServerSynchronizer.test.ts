import { beforeEach, expect, test, vi } from 'vitest';
import { noop } from '../../core/noop';
import { appVisibility } from '../../core/platform/appVisibility';
import { playerActivity } from '../../core/platform/playerActivity';
import { Forces } from '../../flow/forces/Forces';
import type { Step } from '../../flow/Metha';
import { FakeEpisodes } from '../../levels/episodes/FakeEpisodes';
import { GameSyncer } from '../../levels/game/GameSyncer';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { NoSocial } from '../../social/NoSocial';
import { Social } from '../../social/Social';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import { makeServices } from '../testing/makeServices';
import { User } from '../User';
import { ServerSynchronizer } from './ServerSynchronizer';
import { syncedModels } from './syncTasks';

const MINUTE = 60_000;

/** Requests that were sent, oldest first. */
let requests: {
  path: string;
  body: Record<string, unknown>;
  answer(value: unknown): void;
  fail(status: number): void;
}[];
const notice = vi.fn();
const display = vi.fn();
let synchronizer: ServerSynchronizer;

beforeEach(() => {
  makeServices();
  // Cancels the timers of the previous test's synchroniser.
  vi.clearAllTimers();
  notice.mockClear();
  display.mockClear();
  requests = [];
  const post = (path: string, body: Record<string, unknown>, onSuccess = vi.fn(), onError = vi.fn()) => {
    if (/^\/(new)?sync/.test(path))
      requests.push({ path, body, answer: onSuccess, fail: (status) => onError({ status, statusText: '' }) });
  };
  Object.assign(quarvel, {
    restClient: { post },
    notification: { create: notice },
    scenes: { isLoaderScene: () => false, isRegistered: () => false, hasPendingSize: () => false },
    metha: { mainObject: {}, isFocused: () => false, display, showWindow: vi.fn() },
    social: new NoSocial(),
    abTest: { setGroup: vi.fn() },
    allInitialized: true,
  });
  quarvel.flags.norest = false;
  quarvel.paymentsHistory.isPayer = () => false;
  levels.gameSyncer = GameSyncer;
  levels.episodes = new FakeEpisodes();
  synchronizer = new ServerSynchronizer();
  quarvel.synchronizer = synchronizer;
  quarvel.user = new User();
  quarvel.user.level = 3;
  quarvel.forces = new Forces();
  Object.assign(quarvel.settings, { getSaveInfo: () => ({}) });
  for (const name of ['serverFlags', 'boostersCounter', 'tempGoods', 'lives', 'dailyTasks', 'missionManager'] as const)
    Object.assign(quarvel, { [name]: undefined });
  Object.assign(quarvel, { periodicBonus: undefined, competitionStatistics: undefined });
  syncedModels.units = undefined;
});

/** The smallest valid copy of the player on the server. */
const copy = { users: { gold: 15 } };
const last = () => requests.at(-1)!;
/** Requests a session and answers it. */
function begin(answer: unknown = {}): void {
  synchronizer.syncWhenReady();
  last().answer(answer);
}

test('a new session uploads everything, later uploads hold changes only, and a failed one is repeated', () => {
  begin({ key: 'k/1' });
  expect(DataLoader.load(DataLoaderTypes.SESSION_SAVE_KEY, { raw: true })).toBe('k/1');
  vi.advanceTimersByTime(2000);
  expect(last().path).toBe(`/sync/${quarvel.user.id}/k%2F1`);
  expect(last().body).toMatchObject({ users: { gold: 15 }, forces: { forces: 0 }, usersSyncs: {} });
  last().answer({});
  quarvel.forces.saveForce(1);
  quarvel.forces.saveForce(2);
  vi.advanceTimersByTime(2000);
  expect(Object.keys(last().body)).toEqual(['users', 'forces', 'usersSyncs']);
  // 0 means that the server could not store the upload.
  last().answer(0);
  vi.advanceTimersByTime(MINUTE);
  last().answer({});
  vi.advanceTimersByTime(2000);
  expect(last()).toMatchObject({ path: expect.stringMatching('^/sync/'), body: { forces: { forces: 6 } } });
});

test('an upload that was interrupted by closing the page is repeated after the next start', () => {
  begin({ key: 'k1' });
  quarvel.forces.saveForce(1);
  vi.advanceTimersByTime(2000);
  DataLoader.processSaveQueue();
  synchronizer = new ServerSynchronizer();
  begin();
  vi.advanceTimersByTime(2000);
  expect(last()).toMatchObject({ path: expect.stringContaining('/k1'), body: { forces: { forces: 2 } } });
});

test('a page that is being left uploads its changes at once', () => {
  begin();
  vi.advanceTimersByTime(2000);
  last().answer({});
  quarvel.forces.saveForce(1);
  expect(synchronizer.hasUnsentChanges()).toBe(true);
  synchronizer.sendPending();
  expect(last()).toMatchObject({ path: expect.stringMatching('^/sync/'), body: { forces: { forces: 2 } } });
  last().answer({});
  expect(synchronizer.hasUnsentChanges()).toBe(false);
});

test('an upload that comes due during a session request follows its answer at once', () => {
  begin();
  quarvel.forces.saveForce(1);
  synchronizer.syncWhenReady();
  vi.advanceTimersByTime(30_000);
  last().answer({});
  vi.advanceTimersByTime(0);
  expect(last()).toMatchObject({ path: expect.stringMatching('^/sync/'), body: { forces: { forces: 2 } } });
});

test('changes are uploaded soon when something waits for them, and reported after their own upload or a newer copy', () => {
  const follow = () => {
    const onUploaded = vi.fn();
    synchronizer.whenUploaded(onUploaded);
    return () => onUploaded.mock.calls.length;
  };
  quarvel.user.registered = 1;
  begin({ key: 'k1' });
  const first = follow();
  vi.advanceTimersByTime(2000);
  quarvel.forces.saveForce(1);
  const second = follow();
  last().answer({});
  expect([first(), second()]).toEqual([1, 0]);
  vi.advanceTimersByTime(2000);
  last().answer({ error: 99 });
  Object.assign(quarvel.scenes, { isLoaderScene: () => true });
  quarvel.allInitialized = false;
  last().answer({ key: 'k2', sync: copy });
  expect([first(), second()]).toEqual([1, 1]);
  // Everything is on the server already.
  const third = follow();
  vi.advanceTimersByTime(2000);
  expect(third()).toBe(1);
});

test.each([
  { title: 'reported when the server has the progress with it', isReplaced: false },
  { title: "open again when another device's progress replaces it", isReplaced: true },
])('a gift that the player has taken is $title', ({ isReplaced }) => {
  begin({ key: 'k' });
  vi.advanceTimersByTime(2000);
  last().answer({});
  const report = vi.fn();
  synchronizer.gifts.add('support', 7, report);
  vi.advanceTimersByTime(1000);
  expect(report).not.toHaveBeenCalled();
  if (isReplaced) {
    // A loading game takes the copy over without a question.
    quarvel.allInitialized = false;
    quarvel.scenes.isLoaderScene = () => true;
    begin({ key: 'l', sync: copy });
  } else {
    vi.advanceTimersByTime(2000);
    last().answer({});
  }
  vi.advanceTimersByTime(2000);
  expect([report.mock.calls.length, synchronizer.gifts.has('support', 7)]).toEqual(isReplaced ? [0, false] : [1, true]);
});

test('a gift stays taken when an older version of the game, which knows no gifts, has written the copy', () => {
  quarvel.allInitialized = false;
  quarvel.scenes.isLoaderScene = () => true;
  begin({ key: 'k' });
  synchronizer.gifts.add('support', 7, vi.fn());
  vi.advanceTimersByTime(2000);
  last().answer({});
  synchronizer.gifts.add('support', 8, vi.fn());
  begin({ key: 'l', sync: { ...copy, tempgoods: { gifts: { buyTime: 0, actionTime: 0, fpShowed: 1 } } } });
  expect([7, 8].map((id) => synchronizer.gifts.has('support', id))).toEqual([true, false]);
});

test('after another device took the session, the player is told before the game is replaced', () => {
  begin({ key: 'k1' });
  vi.advanceTimersByTime(2000);
  last().answer({ error: 99 });
  expect(last().path).toBe(`/newsync/${quarvel.user.id}/a/undefined`);
  // With the time of the refused upload, this device would seem to know the other device's changes.
  expect(last().body).toMatchObject({ usersSyncs: { event: 0 } });
  last().answer({ key: 'k2', sync: { ...copy, forces: { forces: 8 } } });
  expect([synchronizer.synced, synchronizer.incoming.needShowReloadWindow()]).toEqual([false, true]);
  expect(display).toHaveBeenCalledWith(expect.objectContaining({ focus: 'ReloadWindow' }));
  expect(quarvel.forces.getInfo()).toEqual({ forces: 0 });
});

const newest = { key: 'k3', sync: { ...copy, forces: { forces: 9 } } };
test.each([
  {
    title: 'the newest copy replaces the game after the message',
    level: 3,
    answer: () => last().answer(newest),
    forces: 9,
  },
  { title: 'without a network, the known copy does', level: 3, answer: () => last().fail(0), forces: 8 },
  {
    title: 'without an answer in time, the known copy does',
    level: 3,
    answer: () => {
      vi.advanceTimersByTime(5000);
      last().answer(newest);
    },
    forces: 8,
  },
  { title: 'a newer copy replaces the first level without a message', level: 0, forces: 8 },
])('$title', ({ level, answer, forces }) => {
  const steps: string[] = [];
  const note = (step: string) => () => void steps.push(step);
  levels.reset = note('login');
  levels.friendRequests.reload = note('inbox');
  quarvel.metha.mainObject = { ...quarvel.metha.mainObject, knockoutGame: { stopRumble: note('no cup') } };
  Object.assign(quarvel, { windows: { reset: vi.fn() }, flags: { ...quarvel.flags, reset: vi.fn() } });
  Object.assign(quarvel.scenes, { reset: vi.fn(), whenShown: (callback: () => void) => callback() });
  const whenAllSheetsAreHere = (next: () => void) => next();
  Object.assign(quarvel, { bundleLoader: { whenAllSheetsAreHere, addBlockWindow: () => noop } });
  const distract = ({ actions: [wait, open] }: { actions: Step[] }) => wait!(() => open!(note('play')));
  const gotoMainScene = (done: () => void) => {
    steps.push('island');
    done();
  };
  // The tutorial or the message holds the focus.
  Object.assign(quarvel.metha, { distract, gotoMainScene, isFocused: () => !level || display.mock.calls.length > 0 });
  quarvel.user.level = level;
  begin({ key: 'k2', sync: { ...copy, forces: { forces: 8 } } });
  expect(display.mock.calls.map(([{ focus }]) => focus)).toEqual(answer ? ['ReloadWindow'] : []);
  // The player has read the message and taps the button.
  for (const [{ actions }] of display.mock.calls) actions[1](actions[2]);
  answer?.();
  // The inbox needs the new progress. The login shows a notice, which would be lost before the island is visible.
  expect([quarvel.forces.getInfo(), steps]).toEqual([{ forces }, ['no cup', 'inbox', 'island', 'login', 'play']]);
  expect(synchronizer.incoming.needShowReloadWindow()).toBe(false);
  // Otherwise two open devices would show the message in turn for ever.
  const { progressCompare } = quarvel.user;
  quarvel.forces.saveForce(1);
  expect(quarvel.user.progressCompare).toBe(progressCompare);
});

test('a copy with the same progress, from a device that was only open, is replaced without a message', () => {
  begin({ key: 'k1' });
  vi.advanceTimersByTime(2000);
  last().answer({});
  const { progressCompare } = quarvel.user;
  quarvel.forces.saveForce(1);
  begin({ key: 'k2', sync: { users: { gold: 15, progressCompare } } });
  expect([synchronizer.synced, display.mock.calls]).toEqual([true, []]);
  vi.advanceTimersByTime(2000);
  expect(last()).toMatchObject({ path: expect.stringContaining('/k2'), body: { forces: { forces: 2 }, users: {} } });
  last().answer({});
  begin({ key: 'k3', sync: { users: { gold: 15, progressCompare: quarvel.user.progressCompare + 1 } } });
  expect(display).toHaveBeenCalledWith(expect.objectContaining({ focus: 'ReloadWindow' }));
});

test('the parts of a copy are applied in a fixed order, whatever order they come in', () => {
  Object.assign(quarvel.scenes, { isLoaderScene: () => true });
  quarvel.allInitialized = false;
  const levelsSeen: number[] = [];
  const missionManager = { getInfo: vi.fn(), updateInfo: () => void levelsSeen.push(quarvel.user.level) };
  Object.assign(quarvel, { missionManager });
  begin({ key: 'k2', sync: { missions: [], unknown: 1, users: { gold: 15, level: 8 } } });
  expect(levelsSeen).toEqual([8]);
});

test('two open devices both upload everything after losing the session to each other', () => {
  begin({ key: 'k1' });
  vi.advanceTimersByTime(2000);
  last().answer({ error: 99 });
  last().answer({ key: 'k3' });
  vi.advanceTimersByTime(0);
  expect(last()).toMatchObject({ path: expect.stringMatching('^/sync/.*/k3$'), body: { forces: { forces: 0 } } });
});

test('an island that was left open never replaces the one that was played on', () => {
  const { user, forces } = quarvel;
  quarvel.metha.isFocused = () => true;
  user.progressCompare = 900;
  begin({ key: 'k2', sync: { users: { gold: 15, progressCompare: 1000 } } });
  for (let minute = 0; minute < 30; minute++) {
    forces.saveForce(minute);
    vi.advanceTimersByTime(MINUTE);
    last().answer({ key: 'k2', sync: { users: { gold: 15, progressCompare: 1000 } } });
  }
  expect(last().body.progressCompare).toBe(0);
  synchronizer.on();
  appVisibility.setHidden(true);
  const before = user.progressCompare;
  forces.saveForce(31);
  appVisibility.setHidden(false);
  expect(user.progressCompare).toBe(before);
  playerActivity.isPlaying = false;
  forces.saveForce(32);
  expect(user.progressCompare).toBe(before);
});

test('settings and energy are uploaded, but never make this copy newer', () => {
  begin();
  const { progressCompare } = quarvel.user;
  for (const task of ['settings', 'lives'] as const) synchronizer.addUpdateTask(task);
  vi.advanceTimersByTime(2000);
  expect(Object.keys(last().body)).toEqual(expect.arrayContaining(['settings', 'lives']));
  expect(quarvel.user.progressCompare).toBe(progressCompare);
});

test('frequent pauses cause one session request a minute', () => {
  begin();
  const isSession = ({ path }: { path: string }) => path.startsWith('/newsync');
  for (let pause = 0; pause < 15; pause++) {
    vi.advanceTimersByTime(12_000);
    synchronizer.noteReturn();
    if (isSession(last())) last().answer({});
  }
  expect(requests.filter(isSession)).toHaveLength(4);
});

test('moves right after a return without a network count only after a minute', () => {
  const { user, forces } = quarvel;
  begin();
  user.progressCompare = 50;
  synchronizer.noteReturn();
  forces.saveForce(1);
  last().fail(0);
  const ask = () => {
    synchronizer.syncWhenReady();
    const { progressCompare } = last().body;
    last().fail(0);
    return progressCompare;
  };
  expect(ask()).toBe(50);
  vi.advanceTimersByTime(MINUTE);
  expect(ask()).toBe(user.progressCompare);
  expect(user.progressCompare).toBeGreaterThan(50);
});

const island = { games: { episode: 0, level: 0 }, units: { wood: {} } };
test.each<[unknown]>([
  [null],
  ['<html>'],
  [{ key: 'k2', sync: 'all of it' }],
  [{ key: 7, sync: { ...copy, ...island } }],
  [{ key: 'k2', sync: island }],
  [{ key: 'k2', sync: { ...copy, ...island, games: 5 } }],
  [{ key: 'k2', sync: { ...copy, ...island, units: {} } }],
  [{ key: 'k2', sync: { ...copy, ...island, units: { wood: 5 } } }],
])('an unreadable answer such as %j changes nothing and the request is repeated', (rubbish) => {
  syncedModels.units = { getAllInfo: () => ({}), getInfo: noop, updateInfo: noop };
  begin(rubbish);
  expect([synchronizer.synced, synchronizer.incoming.needShowReloadWindow()]).toEqual([false, false]);
  vi.advanceTimersByTime(MINUTE);
  expect(requests).toHaveLength(2);
});

test('a refused player is asked to sign in once per run', () => {
  quarvel.flags.nologin = false;
  quarvel.social = new Social();
  synchronizer.syncWhenReady();
  for (let minute = 0; minute < 3; minute++) {
    last().fail(403);
    vi.advanceTimersByTime(MINUTE);
  }
  expect(requests.length).toBeGreaterThan(2);
  expect(display).toHaveBeenCalledOnce();
});

test('the player is told once that saving fails, and without a login no sign-in window opens', () => {
  const onFirst = vi.fn();
  synchronizer.onceFirstSyncCompletedListener = onFirst;
  synchronizer.syncWhenReady();
  last().fail(0);
  expect(onFirst).toHaveBeenCalledOnce();
  for (let minute = 0; minute < 5; minute++) {
    vi.advanceTimersByTime(MINUTE);
    last().fail(503);
  }
  expect(notice).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(MINUTE);
  last().fail(403);
  expect([requests.length, synchronizer.wantsSocialConnectWindow]).toEqual([7, false]);
  expect(onFirst).toHaveBeenCalledOnce();
});
