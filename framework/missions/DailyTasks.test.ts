import { beforeEach, expect, test, vi } from 'vitest';
import type { Unit } from '../../merge/model/Unit';
import { EventEmitter } from '../core/EventEmitter';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { FakeStorage } from '../data/testing/FakeStorage';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { DailyTasks } from './DailyTasks';
import { dailyTaskTypes as types } from './dailyTaskTypes';
import { drawDailyTasks } from './drawDailyTasks';

type TaskName = keyof typeof types;

let storage: FakeStorage;

beforeEach(() => {
  storage = new FakeStorage();
  start();
});

function start(): DailyTasks {
  makeServices(storage);
  Object.assign(quarvel, {
    user: new EventEmitter(),
    sideBar: { resetByClassName: vi.fn() },
    friends: { getPlayer: () => ({}) },
  });
  quarvel.dailyTasks = new DailyTasks();
  return quarvel.dailyTasks;
}

/** He opens the window on a day of the month. */
function openOn(day: number): DailyTasks {
  vi.setSystemTime(new Date(2024, 4, day, 12));
  quarvel.dailyTasks.processResults();
  return quarvel.dailyTasks;
}

const progressOf = (name: TaskName) => quarvel.dailyTasks.getTasks().find(({ type }) => type === types[name])?.progress;
const createUnits = (code: string, type: string, count: number, stage = 1) =>
  Array.from({ length: count }, () => ({ code, stage, getType: () => type, isLast: () => false }) as unknown as Unit);
const tell = (event: string, data: unknown) => quarvel.eventBus.trigger('gameEvent', event, data);

test.each([
  [1, { SPEND_GOLD: 5, SPEND_COINS: 33, USE_WORKER: 36, PLAY_MINESWEEPER: 2, CLAIM_BUGS: 44, COMPLETE_ALL: 5 }],
  [2, { SPEND_GOLD: 5, MAKE_ORDER: 4, HARVEST_FRUITS: 31, USE_WORKER: 25, CLAIM_BUGS: 46, COMPLETE_ALL: 5 }],
  [7, { SPEND_COINS: 40, DESTROY_ENT: 4, MERGE: 6, PLAY_MINESWEEPER: 3, CREATE_SOURCE: 11, COMPLETE_ALL: 5 }],
])('the tasks of day %i are always the same', (day, goals) => {
  const expected = Object.entries(goals).map(([name, goal]) => [types[name as TaskName], goal]);
  expect(drawDailyTasks(day).map(({ type, goal }) => [type, goal])).toEqual(expected);
});

test('game events advance only the tasks that count them', () => {
  openOn(7);
  const ents = createUnits('woodsource', 'source', 17);
  const [grown] = createUnits('woodsource', 'source', 1, 2);
  tell('merge', { affected: ents.slice(0, 16) });
  tell('merge', { affected: ents });
  tell('spawn', { unit: grown, affected: ents });
  tell('spawn', { unit: ents[0], affected: ents });
  tell('spawn', { unit: grown, affected: ents[0] });
  tell('mine', { affected: ents[0] });
  tell('mine', { affected: createUnits('wheat', 'fruit', 1)[0] });
  expect([progressOf('MERGE'), progressOf('CREATE_SOURCE'), progressOf('DESTROY_ENT')]).toEqual([1, 1, 1]);
});

test('each finished task advances the last one, and rewards can still be taken after a restart', () => {
  const tasks = openOn(1);
  quarvel.user.trigger('takeGold', 3);
  tasks.addProgress(types.SPEND_COINS, 50);
  expect([progressOf('SPEND_GOLD'), progressOf('SPEND_COINS'), progressOf('COMPLETE_ALL')]).toEqual([3, 33, 1]);
  DataLoader.processSaveQueue();

  const again = start();
  const [done] = again.getNotCollectedTasks();
  expect([done?.type, again.isRunning()]).toEqual([types.SPEND_COINS, true]);
  again.collect(done!);
  expect(again.getNotCollectedTasks()).toEqual([]);
  for (const { type, goal } of again.getActiveTasks()) if (type !== types.COMPLETE_ALL) again.addProgress(type, goal);
  expect(again.getNotCollectedTasks().at(-1)?.type).toBe(types.COMPLETE_ALL);
});

test('an ended set keeps its rewards until they are taken, and only then a new one starts', () => {
  const tasks = openOn(1);
  const changed = vi.fn();
  tasks.onChangeStateListener = changed;
  vi.advanceTimersByTime(parseInterval('1 day') + 1000);
  expect([changed.mock.calls.length, tasks.isRunning()]).toEqual([1, false]);
  tasks.addProgress(types.SPEND_COINS, 33);
  tasks.processResults();
  expect(tasks.getTasks().filter(({ expired }) => expired)).toHaveLength(5);
  tasks.addProgress(types.SPEND_GOLD, 5);
  expect(tasks.getNotCollectedTasks().map(({ type }) => type)).toEqual([types.SPEND_COINS]);
  tasks.collect(tasks.getNotCollectedTasks()[0]!);
  tasks.processResults();
  expect([tasks.isRunning(), progressOf('SPEND_GOLD')]).toEqual([true, 0]);
});

test('a set from a clock that was ahead ends after a day, and one of another length is drawn again', () => {
  const save = (record: object) => storage.setItem('hollowmere_nosocial_daily_tasks', JSON.stringify(record));
  save({ whenStart: Date.now() + 1e12, tasks: [{ type: types.SPEND_GOLD, goal: 5 }] });
  const tasks = start();
  expect([tasks.getTimeLeft(), tasks.isRunning()]).toEqual([parseInterval('1 day'), false]);
  vi.advanceTimersByTime(parseInterval('1 day'));
  expect(start().getTimeLeft()).toBe(0);
  quarvel.dailyTasks.processResults();
  expect(quarvel.dailyTasks.getTasks()).toHaveLength(6);
});
