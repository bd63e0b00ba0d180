import { expect, test } from 'vitest';
import { director, type Node } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import type { Flags } from '../../../framework/data/Flags';
import type { User } from '../../../framework/data/User';
import { menuBarItemStyle, menuBarStyle } from '../../../framework/hud/views/menuBarStyles';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { RewardWindow } from '../../../framework/windows/reward/RewardWindow';
import { dressGame } from '../../styles/dressGame';

/** Returns the brightness of a node's darkest pixel, from 0 to 255. */
function findDarkest(node: Node): number {
  director.step(0);
  const canvas = director.canvas!;
  const scale = canvas.width / director.size.width;
  const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')!;
  copy.drawImage(canvas, 0, 0);
  const { x, y } = node.parent!.convertToWorldSpace(node.getCenterPos());
  const [width, height] = [0.4 * node.width * scale, 0.4 * node.height * scale];
  const { data } = copy.getImageData(x * scale - width / 2, canvas.height - y * scale - height / 2, width, height);
  const bright = Array.from({ length: data.length / 4 }, (_, pixel) =>
    Math.max(...data.slice(4 * pixel, 4 * pixel + 3)),
  );
  return Math.min(...bright);
}

test('many rewards do not overlap the title, and their durations contrast with the panel', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game'], dress: dressGame });
  quarvel.user = { expAvailable: () => true } as User;
  quarvel.flags = {} as Flags;
  const reward = {
    gold: 1,
    exp: 1,
    unlimitedLives: '1 hour',
    coins: 1,
    energy: 1,
    wands: 1,
    worker: '5 day',
    stars: 1,
  };
  const window = quarvel.windows.open(RewardWindow, { reward });
  play(1);
  const { background } = window.title!;
  const top = background!.parent!.convertToWorldSpace({ x: 0, y: background!.y + background!.height / 2 }).y;
  const counters = menuBarStyle.top + menuBarItemStyle.background.height;
  expect(top).toBeLessThan(director.size.height - counters);
  expect(findDarkest(window.rewardsList.targets.worker!.text)).toBeLessThan(110);
});
