import { beforeEach, expect, test, vi } from 'vitest';
import { DataLoader } from '../../data/DataLoader';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import { Metha } from '../Metha';
import { createCommonPlacements } from './commonPlacements';
import { FREE_FOCUS, type Placement } from './Placement';
import { Placements } from './Placements';
import { warnAboutProblems } from './rows/warnAboutProblems';

let ran: string[];

beforeEach(() => {
  makeServices();
  vi.spyOn(console, 'log').mockReturnValue();
  const environment = { isMainScene: () => true, isMethaScene: () => false };
  Object.assign(quarvel, { environment, windows: { isActive: () => true } });
  quarvel.metha = new Metha();
  ran = [];
});

const row = (name: string, facts: Partial<Placement> = {}): Placement => ({
  name,
  at: FREE_FOCUS,
  action: () => void ran.push(name),
  ...facts,
});
/** Creates a placement that takes the focus. */
const offer = (name: string, facts: Partial<Placement> = {}): Placement =>
  row(name, {
    ...facts,
    action: () => quarvel.metha.display({ focus: name, action: () => void ran.push(name) }),
  });

test('the most important placement runs first, and the next one when the focus is free again', () => {
  new Placements([
    offer('least', { priority: -5 }),
    row('quiet'),
    offer('window', { priority: 5 }),
    row('first', { priority: 6 }),
    row('never', { priority: 7, filter: () => false }),
  ]);
  quarvel.metha.freeFocus('initialize');
  vi.advanceTimersByTime(1);
  expect(ran).toEqual(['first', 'window']);
  quarvel.metha.freeFocus('window');
  vi.advanceTimersByTime(1);
  expect(ran.slice(2)).toEqual(['first', 'window']);
});

test("an interval also counts after a restart, and doesn't block after the clock was set back", () => {
  const filter = vi.fn(() => true);
  const rows = [row('hourly', { at: ['EMPTY_COUNTER'], interval: '1 hour', filter })];
  new Placements(rows).run('EMPTY_COUNTER');
  DataLoader.processSaveQueue();
  vi.advanceTimersByTime(50 * 60_000);
  const placements = new Placements(rows);
  placements.run('EMPTY_COUNTER');
  expect([ran.length, filter.mock.calls.length]).toEqual([1, 1]);
  vi.advanceTimersByTime(11 * 60_000);
  placements.run('EMPTY_COUNTER');
  expect(ran).toHaveLength(2);
  vi.setSystemTime(Date.now() - 24 * 3_600_000);
  placements.run('EMPTY_COUNTER');
  placements.run('EMPTY_COUNTER');
  expect(ran).toHaveLength(3);
});

test('the player is warned once when saving fails', () => {
  const storage = new FakeStorage();
  makeServices(storage);
  const open = vi.fn();
  Object.assign(quarvel.windows, { open });
  Object.assign(quarvel, { scenes: { runningScene: () => ({}), isRegistered: () => false } });
  quarvel.metha.freeFocus('initialize');
  const { filter, action } = warnAboutProblems().find(({ name }) => name === 'localstorageDisabled')!;
  expect(filter!()).toBe(false);
  storage.takes = () => false;
  DataLoader.save('progress', 1);
  DataLoader.processSaveQueue();
  expect(filter!()).toBe(true);
  action();
  expect(open).toHaveBeenCalledExactlyOnceWith('LocalStorageDisabledWindow');
  expect(filter!()).toBe(false);
});

test("a finished mission is shown before others start, and a silent one isn't shown", () => {
  const finished = ['silent', 'loud'];
  const waiting: string[] = [];
  const show = (name: string) => quarvel.metha.display({ focus: name, action: () => void ran.push(name) });
  const missionManager = {
    removeSilents: () => void (finished[0] === 'silent' && finished.shift()),
    anyCompleted: () => finished[0],
    displayCompleted: (mission: string) => {
      finished.shift();
      show(`${mission} ends`);
    },
    run: () => void waiting.push('next'),
    pendingStartWindow: () => waiting[0],
    showStartWindow: () => show(`${waiting[0]} begins`),
  };
  Object.assign(quarvel, { missionManager });
  new Placements(createCommonPlacements().filter(({ name }) => name.startsWith('mission')));
  for (const focus of ['initialize', 'loud ends']) {
    quarvel.metha.freeFocus(focus);
    vi.advanceTimersByTime(1);
  }
  expect(ran).toEqual(['loud ends', 'next begins']);
});

test('the battle pass opens after its stars have landed, and shows its end like every mission', () => {
  let isRunning = true;
  const mission = {
    isRunning: () => isRunning,
    logic: { needDisplayWindow: () => true },
    entry: { view: 'BattlePassWindow' },
  } as unknown as Mission;
  const log: string[] = [];
  const missionManager = {
    findByType: (type: number) => (type === missionTypes.TYPE_BATTLEPASS ? mission : undefined),
    displayCompleted: () => void log.push('ends'),
  };
  const icon = { config: { mission }, showProgress: () => void log.push('stars') };
  const sideBar = { getIconsWithProgress: () => [icon] };
  const windows = { isActive: () => true, open: (...args: unknown[]) => void log.push(args[0] as string) };
  Object.assign(quarvel, { missionManager, sideBar, windows });
  const placements = new Placements(createCommonPlacements().filter(({ name }) => name === 'displayBattlePassWindow'));
  quarvel.metha.focus = false;
  placements.run('EMPTY_COUNTER');
  vi.advanceTimersByTime(2900);
  expect([log, quarvel.metha.controls]).toEqual([['stars'], ['sidebar']]);
  vi.advanceTimersByTime(200);
  expect([log.at(-1), quarvel.metha.controls]).toEqual(['BattlePassWindow', []]);
  quarvel.metha.onceNoWindowsListener?.();
  isRunning = false;
  placements.run('EMPTY_COUNTER');
  expect(log.at(-1)).toBe('ends');
});
