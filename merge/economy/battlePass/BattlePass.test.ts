import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import { makeServices } from '../../../framework/data/testing/makeServices';
import { BattlePass } from '../../../framework/missions/BattlePass';
import type { Mission } from '../../../framework/missions/Mission';
import { calcProgressPercentage } from '../../../framework/missions/windows/battlePass/calcProgressPercentage';
import { quarvel } from '../../../framework/quarvel';
import { LEVELS, PURCHASE_LEVELS } from './passLevels';

let details: object;
let timeLeft: number;
let complete: () => void;

/** Creates a pass from the stored details, as each start of the game does. */
function open(levels = LEVELS): BattlePass {
  const mission = {
    entry: { levels },
    details,
    complete,
    getTimeLeft: () => timeLeft,
    update: () => {
      details = mission.details;
    },
  };
  return new BattlePass(mission as unknown as Mission);
}

beforeEach(() => {
  makeServices();
  Object.assign(quarvel, { sideBar: { resetByClassName: () => {} } });
  details = {};
  timeLeft = 7 * ONE_DAY;
  complete = vi.fn();
});

test('stars fill one level after another, and stars beyond the last level are dropped', () => {
  const pass = open();
  pass.addProgress(350);
  expect(pass.progress).toEqual({ level: 3, progress: 95 });
  expect(quarvel.eventLogger.logEvent).toHaveBeenLastCalledWith('battle_pass_finish_task_2');
  expect([open().progress, open().countAvailableRewards()]).toEqual([{ level: 3, progress: 95 }, 3]);
  pass.addProgress(1_000_000);
  expect(details).toMatchObject({ progress: 32_555 });
  details = {};
  const bought = open(PURCHASE_LEVELS);
  bought.addProgress(1_000_000);
  expect(details).toMatchObject({ progress: 3885 });
});

test('a late golden ticket unlocks the rewards of all completed levels, each to be taken once', () => {
  const pass = open();
  pass.addProgress(110);
  pass.take(0, false);
  expect([pass.hasReward(0, false), pass.countAvailableRewards()]).toEqual([false, 1]);
  pass.setPremium();
  const again = open();
  expect([again.hasPremium(), again.countAvailableRewards()]).toEqual([true, 3]);
  expect(again.findReward(1, true)).toEqual({ unit: { code: 'worker', stage: 4, amount: 1 } });
  again.take(1, true);
  expect(open().findReward(1, true)).toBeUndefined();
});

test("in the season's last hour and after it, the golden ticket only offers the rewards of completed levels", () => {
  const pass = open();
  const list = () => pass.listTicketLevels().map((level) => LEVELS.indexOf(level));
  expect(list()).toHaveLength(LEVELS.length);
  timeLeft = ONE_HOUR;
  expect(list()).toEqual([]);
  pass.addProgress(110);
  expect(list()).toEqual([0, 1]);
  timeLeft = 0;
  expect(list()).toEqual([0, 1]);
});

test('each level pays its energy once, also when the window closes in the middle of the animation', () => {
  open().addProgress(700);
  const paid: number[] = [];
  for (let visit = 0; visit < 6; visit++) {
    const pass = open();
    let steps = 0;
    // The window closes while it shows the second completed level.
    pass.onCompleteLevel = ({ energy }, _index, done) => {
      paid.push(energy!);
      if (++steps > 1) done();
    };
    pass.showProgress();
  }
  expect(paid).toEqual([30, 35, 40, 45]);
  expect(open().isAllProgressShown()).toBe(true);
});

test('an animation that begins again while the last one runs pays no level twice', () => {
  const pass = open();
  pass.addProgress(700);
  const paid: number[] = [];
  const fillings: (() => void)[] = [];
  pass.onAnimateProgress = (_from, _to, done) => void fillings.push(done);
  pass.onCompleteLevel = ({ energy }, _index, done) => {
    paid.push(energy!);
    done();
  };
  pass.showProgress();
  pass.showProgress();
  while (fillings.length > 0) fillings.shift()!();
  expect(paid).toEqual([30, 35, 40, 45]);
});

test('old records are read, and rewards beyond the reached level are ignored', () => {
  details = {
    boughtPremium: 1,
    levelsToReward: [0],
    levelsToPremReward: [1, 7],
    currentTask: { level: 2, progress: 5 },
  };
  const report = vi.spyOn(globalThis, 'setTimeout').mockImplementation((() => 0) as never);
  const pass = open();
  report.mockRestore();
  expect([pass.progress, pass.hasPremium()]).toEqual([{ level: 2, progress: 5 }, true]);
  expect([pass.hasReward(0, false), pass.hasReward(1, true), pass.hasReward(7, true)]).toEqual([true, true, false]);
});

test('the progress bar stands at the mark of each completed level', () => {
  const marks = LEVELS.map((_, level) => calcProgressPercentage(LEVELS, { level, progress: 0 }));
  expect(marks).toEqual([0, 6, 16, 27, 37, 48, 58, 69, 79, 90]);
  expect(calcProgressPercentage(LEVELS, { level: 10, progress: 0 })).toBe(100);
});
