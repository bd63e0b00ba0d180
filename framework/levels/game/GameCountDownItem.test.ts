import { beforeEach, expect, test, vi } from 'vitest';
import { CountDown } from '../../core/time/CountDown';
import { makeServices } from '../../data/testing/makeServices';
import { Metha } from '../../flow/Metha';
import { MenuBar } from '../../hud/MenuBar';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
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
  expect(bar.getSceneItems()).toEqual([]);
  const finish = vi.fn();
  const countDown = new CountDown(5000, { onFinish: finish, permanent: true });
  levels.currentGame.bonusRound = new GameCountDown(countDown);
  expect(bar.getSceneItems()).toEqual([item]);
  item.onSetAnimationListener = vi.fn();
  quarvel.metha.showControlsWhileFocused(item.getControlName());
  for (const listener of Object.values(levels.currentGame.onChangeOutcomeListeners)) listener(GameBase.OUTCOME_LOST);
  expect(item.onSetAnimationListener).toHaveBeenCalledExactlyOnceWith('timeout');
  expect(quarvel.metha.controls).toEqual([item.getControlName()]);
  bar.stopItems();
  vi.advanceTimersByTime(6000);
  expect(quarvel.metha.controls).toEqual([]);
  expect(finish).toHaveBeenCalledOnce();
});
