import { expect, test, vi } from 'vitest';
import { director, type Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { dressGame } from '../../../merge/styles/dressGame';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { quarvel } from '../../quarvel';
import type { Button } from '../../ui/buttons/Button';
import { startToolkit } from '../../ui/testing/startToolkit';
import { PeriodicBonus } from '../PeriodicBonus';
import { MiniGameRewardWindow } from './MiniGameRewardWindow';
import { MiniGameWindow, miniGameWindowStyle } from './MiniGameWindow';

test('after the shuffle one of three boxes can be opened, and pays once a day', async () => {
  director.pause();
  await startToolkit({ width: 750, height: 1334, dress: dressGame });
  DataLoader.init(new FakeStorage(), 'test');
  const user = { episode: 9, gold: 10, exp: 0, setGold: vi.fn(), prepareRewardByRich: (reward: object) => reward };
  const addProgress = vi.fn();
  Object.assign(quarvel, {
    user,
    synchronizer: { addUpdateTask: () => {} },
    localPushes: { sendPush: () => {} },
    eventLogger: { logEvent: () => {} },
    dailyTasks: { addProgress },
    lives: { give: () => {} },
    playSession: { inc: () => {} },
    flags: {},
    social: { isLoggedIn: () => false },
    // An advert that was watched to its end.
    rewardedAdsManager: { isAvailable: () => true, playRewarded: (onWatched: () => void) => onWatched() },
  });
  // The boxes' art belongs to games with levels.
  miniGameWindowStyle.present = '@main#json#reward_spine_json';
  quarvel.periodicBonus = new PeriodicBonus();
  quarvel.windows.register('MiniGameRewardWindow', MiniGameRewardWindow);
  const open = () => {
    const window = quarvel.windows.open(MiniGameWindow, { gold: 50 });
    const boxes: Node[] = [];
    window.runForAllChildren((node) => {
      if (node.width === 150 && node.height === 150) boxes.push(node);
    });
    return boxes;
  };
  const boxes = open();
  const homes = boxes.map(({ x, y }) => [x, y]);
  play(0.85);
  expect(boxes.map(({ x, y }) => [x, y])).not.toEqual(homes);
  play(2);
  expect(boxes.map(({ x, y }) => [x, y])).toEqual(homes);
  for (let visit = 0; visit < 2; visit++) {
    const [box] = visit ? open() : boxes;
    play(1);
    const { x, y } = box!.parent!.convertToWorldSpace(box!.getPosition());
    finger('down', x, y);
    finger('up', x, y);
    play(1);
    const window = quarvel.windows.currentWindow() as MiniGameRewardWindow;
    if (!visit) (window.buttons!.children[1] as Button).action();
    window.close();
    play(1);
  }
  expect([quarvel.periodicBonus.isLocked(), user.setGold.mock.calls, addProgress.mock.calls]).toEqual([
    true,
    [[110]],
    [[20]],
  ]);
});
