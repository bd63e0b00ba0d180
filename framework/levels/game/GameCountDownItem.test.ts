/*
 * Checks how the counter of a time limit works together with the menu bar, the running game and
 * the list of controls that stay visible. The games are bare objects with just the fields that a
 * test needs, and the tests play the game's part by calling its listeners themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CountDown } from '../../core/time/CountDown';
import { makeServices } from '../../data/testing/makeServices';
import { Forces } from '../../flow/forces/Forces';
import { Metha } from '../../flow/Metha';
import { MenuBar } from '../../hud/MenuBar';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { gameModelPlacements } from '../gameModelPlacements';
import { GameBase } from './GameBase';
import { GameCountDown } from './GameCountDown';
import { GameCountDownItem } from './GameCountDownItem';

beforeEach(() => {
  makeServices();
  Object.assign(quarvel, { environment: { scene: 'game' }, metha: new Metha() });
});

test('a counter shows the time limit of games that have one, and leaves the countdown to the game', () => {
  const bar = new MenuBar([new GameCountDownItem({ name: 'Round', find: ({ bonusRound }) => bonusRound })]);
  const item = bar.items[0] as GameCountDownItem;
  levels.currentGame = { onChangeOutcomeListeners: {} } as GameBase;
  // Without a `bonusRound`, `find` returns undefined and the item isn't available, although the
  // scene is right.
  expect(bar.getSceneItems()).toEqual([]);
  const finish = vi.fn();
  const countDown = new CountDown(5000, { onFinish: finish, permanent: true });
  levels.currentGame.bonusRound = new GameCountDown(countDown);
  expect(bar.getSceneItems()).toEqual([item]);
  item.onSetAnimationListener = vi.fn();
  quarvel.metha.showControlsWhileFocused(item.getControlName());
  // Does what `setOutcome` does in a real game. The animation starts at once, but the control is
  // hidden 800 ms later, so its name is still in the list below.
  for (const listener of Object.values(levels.currentGame.onChangeOutcomeListeners)) listener(GameBase.OUTCOME_LOST);
  expect(item.onSetAnimationListener).toHaveBeenCalledExactlyOnceWith('timeout');
  expect(quarvel.metha.controls).toEqual([item.getControlName()]);
  bar.stopItems();
  // 6000 ms covers both the 800 ms until the control is hidden and the 5000 ms of the countdown.
  // `finish` is still called, which proves that `stopItems` left the countdown running.
  vi.advanceTimersByTime(6000);
  expect(quarvel.metha.controls).toEqual([]);
  expect(finish).toHaveBeenCalledOnce();
});

test('the hint at a riddle keeps its counter visible, and waits for the next scene when the counter is missing', () => {
  quarvel.forces = new Forces();
  const row = gameModelPlacements().find(({ name }) => name === 'cryptexForce')!;
  const cryptex = new GameCountDown(new CountDown(5000, { permanent: true }));
  levels.currentGame = { cryptex } as GameBase;
  quarvel.metha.focus = false;
  let controls: unknown;
  // Records the controls at the moment of the call, to show that the counter was made visible
  // before the hint was requested. Returning false reports that no hint was shown.
  cryptex.showForce = () => {
    controls = quarvel.metha.controls;
    return false;
  };
  expect(row.filter!()).toBe(true);
  row.action();
  expect([controls, row.filter!(), quarvel.metha.focus]).toEqual([['MenuBarCryptexItem'], false, false]);
});
