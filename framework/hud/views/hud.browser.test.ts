import { beforeAll, expect, test } from 'vitest';
import { director, type Node, type Rect } from '../../../engine';
import { dressGame } from '../../../merge/styles/dressGame';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { MenuBar } from '../MenuBar';
import { MenuBarItem } from '../MenuBarItem';
import { fillSceneHud } from './fillSceneHud';

const icon = '@menubar#frame#coin_png';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, dress: dressGame });
  const environment = { scene: 'main', isMainScene: () => true, isMiniGameScene: () => false, isScene: () => false };
  Object.assign(quarvel.environment, environment);
  Object.assign(quarvel, { chat: { load: noop } });
  fillSceneHud();
});

/** Where a node is on the screen. */
function locate(node: Node): Rect {
  const { x, y } = node.convertToWorldSpace({ x: 0, y: 0 });
  const corner = node.convertToWorldSpace({ x: node.width, y: node.height });
  return { x, y, width: corner.x - x, height: corner.y - y };
}

const overlap = (a: Rect, b: Rect): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test.each([
  [1334, 750],
  [2000, 900],
  [1024, 768],
  [1000, 1000],
  [750, 1334],
  [360, 800],
])('on a screen of %i by %i all counters are in sight, readable, and leave each other room', async (width, height) => {
  const items = [5, 1_000_000, 75, 123_456, 0, 2].map(
    (value, index) => new MenuBarItem({ name: `Item${index}`, icon, availableOnScenes: ['main'], value: () => value }),
  );
  quarvel.menuBar = new MenuBar(items);
  const scene = await startToolkit({ width, height });
  const counters = [...scene.upMenuBar!.children, scene.upMenuButtons!].map(locate);
  expect(counters).toHaveLength(items.length + 1);
  const { size } = director;
  for (const [index, box] of counters.entries()) {
    expect(box.x).toBeGreaterThanOrEqual(0);
    expect(box.x + box.width).toBeLessThanOrEqual(size.width);
    expect(box.y + box.height).toBeLessThanOrEqual(size.height);
    expect(counters.filter((other, place) => place !== index && overlap(box, other))).toEqual([]);
    // In the player's pixels.
    expect((box.height * width) / size.width).toBeGreaterThan(20);
  }
});
