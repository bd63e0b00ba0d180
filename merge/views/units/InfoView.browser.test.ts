/*
 * Taps a panel's only button right after it opens and again once the touch pause has passed,
 * counting how often its action runs.
 */
import { expect, test } from 'vitest';
import { director } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { InfoView } from './InfoView';
import { infoViewStyle } from './infoViewStyle';

test("the second tap on a unit doesn't pay the energy price of the panel that has just opened", async () => {
  director.pause();
  const bundles = ['game', 'merge', 'mergeui', 'infoview', 'energyup'];
  const scene = await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles });
  Object.assign(quarvel, { lives: { amount: 75 } });
  let paid = 0;
  // Built directly, without a unit, so `CloseInfo` finds no open panel and runs the button's
  // action at once.
  const panel = new InfoView({ actions: { energy: { energy: 5, action: () => paid++ } } });
  panel.setPosition(500, 500);
  scene.addChild(panel);
  const { x, y } = scene.convertToWorldSpace(panel.getCenterPos());
  const tap = () => {
    finger('down', x, y);
    finger('up', x, y);
  };
  tap();
  expect(paid).toBe(0);
  // The cover goes away by an action, so the paused director is stepped by hand, 100 ms a time,
  // until just past the pause.
  for (let time = 0; time <= infoViewStyle.touchPauseTime; time += 100) director.step(0.1);
  tap();
  expect(paid).toBe(1);
});
