import { beforeEach, expect, test, vi } from 'vitest';
import { Counter } from '../../core/Counter';
import { BoostersCounter } from '../../data/BoostersCounter';
import { missionEvents } from '../../data/missionEvents';
import { makeServices } from '../../data/testing/makeServices';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import type { GameBase } from '../game/GameBase';
import { BoostersBefore } from './BoostersBefore';
import { Lantern } from './Lantern';

const level = { episodeNo: 1, levelNo: 8, isCurrentLevel: () => true } as Level;
let lantern: Lantern | undefined;
const game = { placeCombos: vi.fn(), placeMulticolors: vi.fn(), addStartMoves: vi.fn() };

beforeEach(() => {
  makeServices();
  lantern = undefined;
  const takeGold = (price: number) => {
    const isPaid = user.gold >= price;
    if (isPaid) user.gold -= price;
    return isPaid;
  };
  const user = { episode: 1, level: 8, gold: 100, takeGold };
  Object.assign(quarvel.config, { type: 'match3', name: 'gumdrift' });
  Object.assign(quarvel, {
    user,
    lives: {},
    audio: { playSound: vi.fn() },
    forces: { isRunningForce: () => false, isShown: () => true },
    missionManager: { getRunningMission: () => lantern && { logic: lantern } },
    boostersCounter: new BoostersCounter(),
    metha: new Metha(),
  });
  levels.currentGame = { ...game, counter: new Counter() } as never;
  vi.clearAllMocks();
});

const createSet = () => new BoostersBefore({ level });
/** Lights the lantern with a streak. */
function light(result: number): Lantern {
  const mission = { result, update: (amount: number) => (mission.result += amount) };
  lantern = new Lantern(mission as unknown as Mission);
  return lantern;
}

test.each([
  ['the merge game', { name: 'hollowmere' }, [1, 0], false],
  ['level 4', {}, [0, 3], false],
  ['level 5', {}, [0, 4], true],
])('boosters are offered in %s: %#', (_case, config, [episode, reached], expected) => {
  Object.assign(quarvel.config, config);
  Object.assign(quarvel.user, { episode, level: reached });
  expect(BoostersBefore.isAvailable()).toBe(expected);
});

test('the next booster to unlock shows its level, and the first levels lock the moves', () => {
  Object.assign(quarvel.user, { episode: 0, level: 14 });
  expect(createSet().list.map(({ state }) => state)).toEqual([0, 7, 4]);
  Object.assign(quarvel.user, { episode: 3, level: 0 });
  const second = { ...level, episodeNo: 0, levelNo: 1 } as Level;
  expect(new BoostersBefore({ level: second }).list.map(({ state }) => state)).toEqual([0, 4, 0]);
});

test('a bought booster is taken with its effect and returned once when the player gives up', () => {
  quarvel.boostersCounter.setAmount(6, 0);
  const set = createSet();
  const moves = set.list[1]!;
  moves.onClick();
  expect([quarvel.user.gold, moves.getAmount(), moves.isActivated()]).toEqual([0, 1, true]);
  set.giveBonus(() => {});
  expect(moves.getAmount()).toBe(0);
  set.onGiveUp();
  set.onGiveUp();
  expect(moves.getAmount()).toBe(1);
  moves.use();
  moves.unuse();
  expect([quarvel.user.gold, moves.getAmount()]).toEqual([0, 1]);
  quarvel.boostersCounter.setAmount(6, 0);
  moves.use();
  expect(moves.isActivated()).toBe(false);
});

test('effects run one after another, and a booster without room is returned', () => {
  light(2);
  const set = createSet();
  for (const booster of set.list) booster.use();
  game.placeMulticolors.mockReturnValue(1);
  game.placeCombos.mockReturnValue(4);
  const done = vi.fn();
  set.giveBonus(done);
  expect(game.addStartMoves).not.toHaveBeenCalled();
  vi.advanceTimersByTime(300);
  expect(game.addStartMoves).toHaveBeenCalledWith(8);
  vi.advanceTimersByTime(600);
  expect(game.placeCombos.mock.calls[0]![0]).toHaveLength(10);
  expect(done).toHaveBeenCalledOnce();
  expect(quarvel.eventLogger.logEvent).toHaveBeenCalledWith('booster_combo_no_place', { amount: 6 });
  expect(set.list.map((booster) => booster.getAmount())).toEqual([2, 1, 1]);
});

test('a streak grows to 3 with victories, survives giving up and is lost with the level or the page', () => {
  const streak = light(2);
  const start = () => streak.processEvent(missionEvents.EVENT_LEVEL_START, { level });
  start();
  expect([Lantern.GetStreak(level), streak.getCurrentStreak()]).toEqual([0, 2]);
  streak.onLevelOutcome(level, 3);
  expect(Lantern.GetStreak(level)).toBe(2);
  for (let victory = 0; victory < 2; victory++) {
    start();
    streak.onLevelOutcome(level, 1);
  }
  expect(Lantern.GetStreak(level)).toBe(3);
  start();
  streak.onLevelOutcome(level, 2);
  expect([Lantern.GetStreak(level), streak.getCurrentStreak()]).toEqual([0, 0]);
});

test('in a level that starts without boosters, the lantern itself adds the bonuses of the streak', () => {
  const streak = light(2);
  streak.processEvent(missionEvents.EVENT_LEVEL_START, { level });
  const find = (boostersBefore?: BoostersBefore) =>
    Lantern.FindForStart({ level, options: { boostersBefore } } as unknown as GameBase);
  expect([find(createSet()), find()]).toEqual([undefined, streak]);
  game.placeCombos.mockReturnValue(3);
  streak.giveBonus();
  expect([game.addStartMoves.mock.calls, game.placeMulticolors.mock.calls]).toEqual([[[3]], []]);
  expect(quarvel.eventLogger.logEvent).toHaveBeenCalledWith('lantern_combo_no_place', { amount: 2 });
});

test('the magnet prefers an open card, and a joker is added on each side of the table with space for one', () => {
  quarvel.config.type = 'solitaire';
  quarvel.boostersCounter.introduce([10, 11, 12]);
  const cards = [-2, -1, 1].map((x) => ({ x, isOpen: x === -1 }));
  const table = { listReplaceableCards: () => cards, listCoverableCards: () => cards.slice(0, 2) };
  const effects = { placeMagnet: vi.fn(), insertJoker: vi.fn(), rollDice: () => 4 };
  levels.currentGame = { ...table, ...effects, counter: new Counter() } as never;
  const set = createSet();
  for (const booster of set.list) booster.use();
  const done = vi.fn();
  set.giveBonus(done);
  vi.advanceTimersByTime(2200 + 3400 + 1600 - 1);
  expect(done).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(done).toHaveBeenCalledOnce();
  expect([effects.placeMagnet.mock.calls, effects.insertJoker.mock.calls]).toEqual([[[cards[1]]], [[cards[1], -1]]]);
  levels.currentGame = { listReplaceableCards: () => [] } as never;
  set.list[0]!.giveBonus();
  expect(set.list.map((booster) => booster.getAmount())).toEqual([2, 1, 1]);
});
