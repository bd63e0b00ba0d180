/*
 * Checks in a real browser how nodes are placed, measured and moved between parents. A new engine
 * with a scene of 500 by 300 units is started before each test, so the expected numbers follow
 * from that size and from the node's own size and anchor. The first tests cover alignments, style
 * values and rounding; the last group covers bounding boxes and conversions between coordinate
 * spaces.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { engineHooks, Node, type Placement, type Scene } from '..';
import { add, startEngine } from '../testing/startEngine';

let scene: Scene;
beforeEach(async () => {
  scene = await startEngine(500, 300);
});

function nodeOf(width: number, height: number, anchor = 0.5): Node {
  const node = new Node();
  node.setContentSize(width, height);
  node.setAnchorPoint(anchor, anchor);
  return node;
}

// The node is 100 wide in a scene of 500. Right with -10 and anchor 0.5 gives 500 - 50 - 10 = 440.
// An anchor of 0.3 counts as the middle and gives the same. The centred 3.7 gives 250 - 50 + 3.7 =
// 203.7, rounded down to 203; -1.5 goes down to -2.
test.each<[Placement['x'], number, number]>([
  [{ align: 'right', dx: -10 }, 0.5, 440],
  [{ align: 'right', dx: -10 }, 0, 390],
  [{ align: 'right', dx: -10 }, 0.3, 440],
  [{ align: 'right', dx: -10 }, 1, 490],
  [{ align: 'right', dx: -10, anchor: 'center' }, 0.5, 490],
  [{ align: 'left', dx: 5, dxMore: 7 }, 0, 12],
  [{ align: 'left' }, 0.5, 50],
  [{ align: 'left', anchor: 'center' }, 0.5, 0],
  [{}, 0.5, 250],
  [{ align: 'center', dx: 3.7 }, 0, 203],
  [{ align: 'center' }, 1, 300],
  [-1.5, 0.5, -2],
])('%j with anchor %d gives position %d', (x, anchor, expected) => {
  const node = add(scene, nodeOf(100, 100, anchor));
  node.setPositionRound(x, 0);
  expect(node.getPosition()).toEqual({ x: expected, y: 0 });
});

test('an alignment waits for a parent, and is resolved again for every new one', () => {
  const node = nodeOf(100, 50);
  node.setPositionRound({ x: { align: 'right' }, y: { align: 'top', dy: -5 } });
  expect(node.getPosition()).toEqual({ x: 0, y: 0 });
  scene.addChild(node);
  // The width gives 500 - 50 = 450, the height 300 - 25 - 5 = 270.
  expect(node.getPosition()).toEqual({ x: 450, y: 270 });
  const small = add(scene, nodeOf(200, 100, 0));
  node.replaceParent(small);
  expect(node.getPosition()).toEqual({ x: 150, y: 70 });
  node.replaceParentSamePlace(scene);
  // The small parent sits at 0, 0 with anchor 0, so its space matches the scene's. Keeping the
  // place therefore keeps the numbers; resolving the alignment again would give 450 and 270.
  expect(node.getPosition()).toEqual({ x: 150, y: 70 });
});

test('a style value can depend on the screen mode or be random', () => {
  vi.spyOn(engineHooks, 'screenMode').mockReturnValue(1);
  const node = add(scene, nodeOf(10, 10));
  node.setPositionRound([1, 2, 3], 4);
  expect(node.getPosition()).toEqual({ x: 2, y: 4 });
  node.setScale2([1, 0.5, 2]);
  expect(node.scaleX).toBe(0.5);
  for (let i = 0; i < 20; i++) {
    // The missing end defaults to the parent's width of 500. Rounding makes both 490 and 500
    // possible.
    node.setPositionRound({ random: { start: 490 } }, 0);
    expect([490, 491, 492, 493, 494, 495, 496, 497, 498, 499, 500]).toContain(node.x);
  }
  vi.restoreAllMocks();
});

test('sizes are even and anchors are whole units', () => {
  const node = new Node();
  node.setContentSize2(3, 5);
  expect([node.width, node.height]).toEqual([4, 6]);
  node.setContentSize2(-3, 1);
  // Odd sizes go up to the next even number, also below zero: -3 becomes -2.
  expect([node.width, node.height]).toEqual([-2, 2]);
  node.setContentSize(3, 0);
  node.setAnchorPoint2();
  // The middle of a width of 3 is 1.5, which moves to 2 units, an anchor of 2/3. A height of 0 has
  // no units to snap to and keeps 0.5.
  expect([node.anchorX, node.anchorY]).toEqual([2 / 3, 0.5]);
});

describe('bounding boxes and positions', () => {
  test('a pulsing node keeps its bounding box', () => {
    const node = add(scene, nodeOf(100, 50), 200, 100);
    node.baseScale = 1;
    node.setScale(1.2);
    // The base scale of 1 counts, not the current 1.2: the corner is 200 - 50 and 100 - 25.
    expect(node.getBoundingBox()).toEqual({ x: 150, y: 75, width: 100, height: 50 });
    expect(node.scaleX).toBe(1.2);
    node.rotation = 90;
    const { x, y, width, height } = node.getBoundingBox();
    // Rounding removes the tiny errors of sine and cosine at 90 degrees.
    expect([x, y, width, height].map((value) => Math.round(value * 1e6) / 1e6)).toEqual([175, 50, 50, 100]);
  });

  test('a node keeps its place on the screen when its parent changes', () => {
    const zoomed = add(scene, nodeOf(100, 100), 100, 100);
    zoomed.setScale(2);
    zoomed.rotation = 90;
    const node = add(zoomed, nodeOf(10, 10), 60, 50);
    const before = node.convertToWorldSpace({ x: 5, y: 5 });
    expect(before.x).toBeCloseTo(100);
    // The node's middle is 10 units right of the parent's middle. Doubled and turned clockwise by
    // 90 degrees, this becomes 20 units downwards, so 100 - 20 = 80.
    expect(before.y).toBeCloseTo(80);
    node.replaceParentSamePlace(scene, { keepScale: true });
    expect(node.scaleX).toBe(2);
    expect(node.x).toBeCloseTo(100);
    expect(node.y).toBeCloseTo(80);
    expect(zoomed.convertToNodeSpace(before).x).toBeCloseTo(60);
  });

  test('coordinates use rest positions instead of current positions of an animation', () => {
    const parent = add(scene, nodeOf(100, 100, 0), 50, 50);
    const node = add(parent, nodeOf(20, 20), 500, 500);
    node.originalPosition = { x: 30, y: 40 };
    // The rest position 30, 40 replaces 500, 500: 50 + 30 - 10 = 70 and 50 + 40 - 10 = 80.
    expect(node.getGlobalBoundingBox()).toEqual({ x: 70, y: 80, width: 20, height: 20 });
    const other = add(scene, new Node());
    expect(other.getRelativeCoordinates(node)).toEqual({ x: 80, y: 90 });
  });
});
