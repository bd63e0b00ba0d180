import { expect, test } from 'vitest';
import { director } from '../../../engine';
import { dressGame } from '../../../merge/styles/dressGame';
import { CountDown } from '../../core/time/CountDown';
import { MenuBar } from '../../hud/MenuBar';
import { MenuBarItem } from '../../hud/MenuBarItem';
import { MenuBarView } from '../../hud/views/MenuBarView';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { CountDownView } from '../../ui/widgets/CountDownView';
import type { GameBase } from '../game/GameBase';
import { GameCountDown } from '../game/GameCountDown';
import { GameCountDownItem } from '../game/GameCountDownItem';
import { GameCountDownView } from './GameCountDownView';

const icon = '@menubar#frame#coin_png';

test("the time left in a level is in the middle of the screen, and recreating the counters doesn't end it", async () => {
  director.pause();
  const { scene } = await startToolkit({ width: 2000, height: 900, dress: dressGame });
  Object.assign(quarvel.environment, { scene: 'game' });
  const bonusRound = new GameCountDown(new CountDown(60_000, { permanent: true }));
  levels.currentGame = { bonusRound, onChangeOutcomeListeners: {} } as unknown as GameBase;
  const find = (game: GameBase) => game.bonusRound;
  quarvel.menuBar = new MenuBar([
    new MenuBarItem({ name: 'Gold', icon, availableOnScenes: ['game'], value: () => 5 }),
    new GameCountDownItem({ name: 'Time', icon, viewClass: GameCountDownView, find, centerAlign: true }),
  ]);
  const create = () => new MenuBarView({ width: scene.width - 200, content: scene, offsetY: 0, isAgain: false });
  create().removeFromParent();
  const [, time] = create().children;
  const left = time!.convertToWorldSpace({ x: 0, y: 0 }).x;
  const right = time!.convertToWorldSpace({ x: time!.width, y: 0 }).x;
  expect((left + right) / 2).toBeCloseTo(director.size.width / 2, 0);
  let texts = 0;
  time!.runForAllChildren((node) => {
    if (node instanceof CountDownView) texts++;
  });
  expect([texts, bonusRound.countDown.isRunning()]).toEqual([1, true]);
});
