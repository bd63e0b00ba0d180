import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { VERTICAL } from '../layout/arrangeWithMargins';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { animateCollect } from './animateCollect';
import { collectAnimation } from './collectAnimation';
import { makeHideable } from './HideHandler';

let scene: FixedWidthScene;
beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});

function createItem(x: number, y: number, direction?: 0 | 1) {
  const node = new Node();
  node.setPosition(x, y);
  scene.addChild(node);
  return { node, hider: makeHideable(node, direction) };
}

test.each([
  [900, 600, undefined, { x: 1100, y: 600 }],
  [500, 600, undefined, { x: -500, y: 600 }],
  [900, 1300, VERTICAL, { x: 900, y: 1368 }],
] as const)('a node at %d, %d hides over the nearer edge and returns', (x, y, direction, hidden) => {
  const { node, hider } = createItem(x, y, direction);
  hider.hide();
  play(0.2);
  expect(node.getPosition()).toEqual(hidden);
  expect(node.visible).toBe(false);
  hider.show();
  play(0.35);
  expect(node.getPosition()).toEqual({ x, y });
  expect(node.visible).toBe(true);
});

test("a paused handler doesn't move the node, and showForDuration hides it again", () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { node, hider } = createItem(900, 600);
  hider.pauseHideHandler();
  hider.hide();
  play(0.3);
  expect(node.visible).toBe(true);
  hider.resumeHideHandler();
  hider.showForDuration();
  vi.advanceTimersByTime(1500);
  hider.postponeHiding(4000);
  vi.advanceTimersByTime(3000);
  expect(hider.isShown()).toBe(true);
  vi.advanceTimersByTime(1001);
  expect(hider.isShown()).toBe(false);
  vi.useRealTimers();
});

test('an item still slides in completely when something lands on it meanwhile', () => {
  const { node, hider } = createItem(900, 600);
  hider.hide({ instant: true });
  hider.show({ delay: 0.2 });
  for (const time of [0.1, 0.3]) {
    const coin = new Node();
    scene.addChild(coin);
    collectAnimation(coin, node, { time, targetEffect: true });
  }
  play(0.45);
  expect(node.scaleX).toBeGreaterThan(1);
  play(0.4);
  expect([node.visible, node.getPosition(), node.scaleX]).toEqual([true, { x: 900, y: 600 }, 1]);
});

test('a coin lands on a counter that slides in meanwhile, and calls back once', () => {
  const bar = createItem(900, 600).node;
  const counter = new Node();
  bar.addChild(counter);
  const coin = new Node();
  scene.addChild(coin);
  const land = vi.fn();
  animateCollect(coin, { target: counter, remove: false }, land);
  play(0.3);
  bar.setPosition(700, 500);
  play(0.5);
  expect(coin.getPosition()).toEqual({ x: 700, y: 500 });
  animateCollect(coin, {}, land);
  expect(land).toHaveBeenCalledTimes(2);
});
