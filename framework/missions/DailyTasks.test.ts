import { beforeEach, expect, test, vi } from 'vitest';
import { countGameEvents } from '../../merge/economy/missions/countGameEvents';
import { islandTasks } from '../../merge/economy/missions/islandTasks';
import { Game } from '../../merge/model/Game';
import type { GameEvents, GameEventType } from '../../merge/model/gameEvents';
import type { Unit } from '../../merge/model/Unit';
import { EventEmitter } from '../core/EventEmitter';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { FakeStorage } from '../data/testing/FakeStorage';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import type { DailyTask } from './DailyTask';
import { DailyTasks } from './DailyTasks';
import { DailyTasksConfig } from './DailyTasksConfig';
import { dailyTaskTypes as types } from './dailyTaskTypes';
import { drawDailyTasks } from './drawDailyTasks';

type TaskName = keyof typeof types;

Object.assign(DailyTasksConfig, islandTasks);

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
  // The player has a dragon's den, so that its task can be drawn.
  Object.assign(Game, { currentGame: { unitsLibrary: { isOpened: () => true } } });
  quarvel.dailyTasks = new DailyTasks();
  countGameEvents();
  return quarvel.dailyTasks;
}

/** Opens the window on a day of the month. */
function openOn(day: number): DailyTasks {
  vi.setSystemTime(new Date(2024, 4, day, 12));
  quarvel.dailyTasks.processResults();
  return quarvel.dailyTasks;
}

const progressOf = (name: TaskName) => quarvel.dailyTasks.getTasks().find(({ type }) => type === types[name])?.progress;
const createUnits = (code: string, type: string, count: number, stage = 1) =>
  Array.from({ length: count }, () => ({ code, stage, getType: () => type, isLast: () => false }) as unknown as Unit);
const emit = <E extends GameEventType>(event: E, data: GameEvents[E]) =>
  quarvel.eventBus.trigger('gameEvent', event, data);

/** For each day of a month, the type and goal of every task, and the smallest merge that counts. */
const setsOfMonth = [
  '13:5 39:33 33:36 38:2 35:44 41:5',
  '13:5 29:4 32:31 33:25 35:46 41:5',
  '29:5 37:2 33:38 30:1 34:28 41:5',
  '28:5 29:4 33:27 32:33 31:12 41:5',
  '37:2 13:5 32:31 33:44 35:54 41:5',
  '28:5 29:4 32:38 33:29 31:13 41:5',
  '39:40 28:4 36:6/17 38:3 40:11 41:5',
  '37:2 13:5 36:8/9 30:2 34:23 41:5',
  '28:6 13:5 32:39 36:7/17 34:20 41:5',
  '29:3 28:4 36:5/9 30:2 31:14 41:5',
  '29:4 28:4 36:10/17 33:33 35:44 41:5',
  '37:3 39:31 38:2 32:37 40:10 41:5',
  '37:3 13:5 36:7/9 38:3 31:13 41:5',
  '37:3 39:32 30:1 36:10/9 35:50 41:5',
  '13:5 29:4 32:31 36:8/9 35:40 41:5',
  '39:26 13:5 33:38 30:2 34:23 41:5',
  '28:6 39:30 32:38 36:7/9 31:10 41:5',
  '37:3 28:5 33:45 38:3 31:14 41:5',
  '28:5 29:4 36:10/17 30:2 34:24 41:5',
  '13:5 29:5 38:2 33:49 34:21 41:5',
  '28:6 37:3 38:2 30:2 40:13 41:5',
  '28:4 13:5 30:2 32:40 35:47 41:5',
  '13:5 39:50 33:26 32:31 31:15 41:5',
  '28:5 29:5 36:7/9 30:2 34:24 41:5',
  '29:5 28:4 38:2 30:2 34:29 41:5',
  '37:3 28:6 36:9/17 33:32 40:13 41:5',
  '28:4 37:3 30:1 32:36 40:13 41:5',
  '39:44 28:4 33:49 30:1 40:10 41:5',
  '39:36 13:5 36:9/9 33:28 31:14 41:5',
  '13:5 37:2 30:1 36:8/17 35:53 41:5',
  '13:5 37:2 33:33 36:5/9 31:10 41:5',
];

test('the island draws the same tasks on the same day of every month', () => {
  const describe = ({ type, goal, data: { mergeAmount } }: DailyTask) =>
    `${type}:${goal}${mergeAmount ? `/${mergeAmount}` : ''}`;
  expect(
    setsOfMonth.map((_, day) =>
      drawDailyTasks(day + 1)
        .map(describe)
        .join(' '),
    ),
  ).toEqual(setsOfMonth);
});

test('game events advance only the tasks that count them', () => {
  openOn(7);
  const ents = createUnits('woodsource', 'source', 17);
  const ent = ents[0]!;
  const grown = createUnits('woodsource', 'source', 1, 2)[0]!;
  emit('merge', { affected: ents.slice(0, 16) });
  emit('merge', { affected: ents });
  emit('spawn', { unit: grown, affected: ents });
  emit('spawn', { unit: ent, affected: ents });
  emit('spawn', { unit: grown, affected: ent });
  emit('mine', { affected: ent });
  emit('mine', { affected: createUnits('wheat', 'fruit', 1)[0]! });
  expect([progressOf('MERGE'), progressOf('CREATE_SOURCE'), progressOf('DESTROY_ENT')]).toEqual([1, 1, 1]);
});

test('each finished task advances the task that counts them, and rewards can still be taken after a restart', () => {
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

test('a set that began while the clock was ahead ends after a day, and the next set has the full number of tasks', () => {
  const save = (record: object) => storage.setItem('hollowmere_nosocial_daily_tasks', JSON.stringify(record));
  save({ whenStart: Date.now() + 1e12, tasks: [{ type: types.SPEND_GOLD, goal: 5 }] });
  const tasks = start();
  expect([tasks.getTimeLeft(), tasks.isRunning()]).toEqual([parseInterval('1 day'), false]);
  vi.advanceTimersByTime(parseInterval('1 day'));
  expect(start().getTimeLeft()).toBe(0);
  quarvel.dailyTasks.processResults();
  expect(quarvel.dailyTasks.getTasks()).toHaveLength(6);
});
