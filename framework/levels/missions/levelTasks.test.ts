import { beforeEach, expect, test } from 'vitest';
import type { GameType } from '../../core/config/gameKinds';
import { EventEmitter } from '../../core/EventEmitter';
import { BoostersCounter } from '../../data/BoostersCounter';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { Toolbar } from '../../hud/Toolbar';
import { levels } from '../../levelsNamespace';
import { DailyTasks } from '../../missions/DailyTasks';
import { DailyTasksConfig } from '../../missions/DailyTasksConfig';
import { dailyTaskTypes as types } from '../../missions/dailyTaskTypes';
import { drawDailyTasks } from '../../missions/drawDailyTasks';
import { quarvel } from '../../quarvel';
import { FriendRequests } from '../FriendRequests';
import { FriendRequest } from '../friends/FriendRequest';
import { onDiscoverExtraWord, onDiscoverWord } from './countFinds';
import { levelTasks } from './levelTasks';

const storage = new FakeStorage();

function open(type: GameType): void {
  const services = makeServices(storage);
  services.config.type = type;
  const user = { checkAvailable: () => false, getProgress: () => 100, isPassedAll: () => false, level: 3 };
  Object.assign(quarvel, {
    user: Object.assign(new EventEmitter(), user),
    sideBar: { resetByClassName: () => {} },
    serverFlags: { hasFlag: () => false },
    toolbar: new Toolbar(),
    missionManager: { getRunningMission: () => undefined },
    metha: { hasLevelMap: () => true },
  });
  levels.friendRequests = new FriendRequests();
  quarvel.boostersCounter = new BoostersCounter();
  quarvel.dailyTasks = new DailyTasks();
}

beforeEach(() => void Object.assign(DailyTasksConfig, levelTasks));

const nameOf = (type: number) => Object.entries(types).find(([, number]) => number === type)![0];

test.each<[GameType, string]>([
  [
    'match3',
    'PASS_LEVEL COLLECT_STARS USE_MULTI_COLOR_CELL USE_BOOSTER COLLECT_COLOR_CELLS PASS_LEVELS_IN_ROW SPEND_GOLD ' +
      'COLLECT_SPECIAL_CELLS COLLECT_HERO_CELLS',
  ],
  [
    'board',
    'PASS_LEVEL SPEND_GOLD GUESS_EXTRA_WORDS GUESS_WORDS_WITH_LETTER USE_HINTS FINISH_EPISODE RECEIVE_PERIODIC_BONUS',
  ],
  [
    'solitaire',
    'PASS_LEVEL SPEND_GOLD USE_HINTS COLLECT_CARDS_BY_VALUE COLLECT_CARDS_BY_SUIT COLLECT_JOKERS_USING_COMBO',
  ],
  ['differences', 'PASS_LEVEL SPEND_GOLD USE_HINTS RECEIVE_PERIODIC_BONUS'],
])('a %s game draws three tasks a day, and all its types within a month', (type, names) => {
  open(type);
  const sets = Array.from({ length: 31 }, (_, day) => drawDailyTasks(day + 1));
  const drawn = new Set(sets.flat().map((task) => nameOf(task.type)));
  expect([...drawn].sort()).toEqual(names.split(' ').sort());
  for (const set of sets) expect(set.map((task, slot) => task.goal === task.data[slot])).toEqual([true, true, true]);
});

test('the task to help a friend exists only while a friend asks for help', () => {
  open('board');
  Object.assign(quarvel.flags, { noviral: false });
  const isOffered = (type: number) => {
    levels.friendRequests.notProcessed = [FriendRequest.createLocal(7, type)];
    return levelTasks[types.SEND_FRIEND_HELP]!.filter!();
  };
  const [question, present] = [14, 13];
  expect([question, present].map(isOffered)).toEqual([true, false]);
});

test('a task counts only events with its own detail, also after a restart', () => {
  open('board');
  const task = { type: types.GUESS_WORDS_WITH_LETTER, goal: 3, data: { 0: 3, letter: 't' } };
  const others = [types.PASS_LEVEL, types.SPEND_GOLD].map((type) => ({ type, goal: 5, data: { 1: 5 } }));
  quarvel.dailyTasks.updateInfo({ whenStart: Date.now(), tasks: [task, ...others] });
  DataLoader.processSaveQueue();
  open('board');
  onDiscoverWord('dog');
  onDiscoverWord('Tattoo');
  onDiscoverExtraWord('cat');
  expect(quarvel.dailyTasks.getTasks()[0]!.progress).toBe(2);
});

test('the task to play a bonus round exists only while one can be played', () => {
  open('board');
  const isOffered = () => levelTasks[types.PLAY_BONUS_ROUND]!.filter!();
  expect(isOffered()).toBe(false);
  let locked = false;
  quarvel.bonusRoundChest = {
    changeLockedListener: () => {},
    isActive: () => true,
    isLocked: () => locked,
    open: (done) => done(),
    getInfo: () => ({ event: 0 }),
    updateInfo: () => {},
  };
  expect(isOffered()).toBe(true);
  locked = true;
  expect(isOffered()).toBe(false);
  quarvel.bonusRoundChest = undefined;
});

test('boosters, hints and finished episodes advance their tasks', () => {
  open('board');
  const { dailyTasks, boostersCounter, user } = quarvel;
  const goals = { [types.USE_BOOSTER]: { booster: 1 }, [types.USE_HINTS]: {}, [types.FINISH_EPISODE]: {} };
  const tasks = Object.entries(goals).map(([type, data]) => ({ type: Number(type), goal: 5, data }));
  dailyTasks.load({ whenStart: Date.now(), tasks });
  boostersCounter.introduce([0, 1, 3], { hints: [3] });
  for (const id of [0, 1, 3, 3, 3]) boostersCounter.use(id);
  user.trigger('incEpisode');
  expect(dailyTasks.getTasks().map(({ progress }) => progress)).toEqual([1, 2, 1]);
});
