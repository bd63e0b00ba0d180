/*
 * Tests the actions against a started engine, with time advanced by hand through `director.step`,
 * so that results depend on no real clock. Each test gets a fresh scene and a node at (10, 20). A
 * table checks where single actions bring the node after a given time; further tests cover the
 * easing functions and the life of actions while nodes leave the scene or actions add and stop
 * each other.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import {
  type Action,
  asScenery,
  backInOut,
  backOut,
  bezierTo,
  call,
  cubicOut,
  delay,
  director,
  ease,
  easeIn,
  easeInOut,
  easeOut,
  fadeOut,
  hide,
  jumpBy,
  jumpTo,
  moveBy,
  moveTo,
  Node,
  quadraticTo,
  quinticOut,
  removeSelf,
  repeat,
  repeatForever,
  rotateBy,
  rotateTo,
  type Scene,
  scaleTo,
  sequence,
  skewTo,
  spawn,
  timed,
  tintTo,
} from '..';
import { add, startEngine } from '../testing/startEngine';

let scene: Scene;
let node: Node;
beforeEach(async () => {
  scene = await startEngine();
  node = add(scene, new Node(), 10, 20);
});

/**
 * Starts at the node's own position (10, 20). Halfway, the curve weighs its four points 1:3:3:1,
 * so y is (20 + 360 + 360 + 20) / 8 = 95, as the `bezierTo` row expects.
 */
const up = { control1: { x: 10, y: 120 }, control2: { x: 110, y: 120 }, end: { x: 110, y: 20 } };

// Columns are the name, a factory for the action, the seconds to advance and the expected
// properties. Expected values count from the node's start: `moveTo` covers a quarter of the way in
// 0.5 of 2 seconds, so x is 10 + 25 = 35.
test.each<[string, () => Action, number, Partial<Node>]>([
  ['moveTo', () => moveTo(2, 110, 220), 0.5, { x: 35, y: 70 }],
  ['moveTo at its end', () => moveTo(2, 0.1, 0.7), 3, { x: 0.1, y: 0.7 }],
  ['moveBy', () => moveBy(2, 100, 200), 1.5, { x: 85, y: 170 }],
  ['two moves at once', () => spawn(moveBy(1, 100, 0), moveBy(2, 0, 100)), 1.5, { x: 110, y: 95 }],
  ['bezierTo', () => bezierTo(2, up), 1, { x: 60, y: 95 }],
  ['quadraticTo', () => quadraticTo(2, { control: { x: 60, y: 220 }, end: { x: 110, y: 20 } }), 1, { x: 60, y: 120 }],
  ['jumpBy, first top', () => jumpBy(2, { x: 80, y: 0, height: 40, count: 2 }), 0.5, { x: 30, y: 60 }],
  ['jumpTo at its end', () => jumpTo(2, { x: 90, y: 50, height: 40 }), 2, { x: 90, y: 50 }],
  ['scaleTo on two axes', () => scaleTo(1, 3, -1), 0.5, { scaleX: 2, scaleY: 0 }],
  ['rotateTo, the shorter way', () => rotateTo(1, 270), 0.5, { rotation: 315 }],
  ['rotateBy, any way', () => rotateBy(1, 720), 0.5, { rotation: 360 }],
  ['skewTo', () => skewTo(1, 20, 10), 0.5, { skewX: 10, skewY: 5 }],
  ['fadeOut', () => fadeOut(1), 0.2, { opacity: 204 }],
  ['tintTo', () => tintTo(1, 0xff0000), 0.6, { color: 0xff6666 }],
  ['repeat', () => repeat(moveBy(1, 10, 0), 3), 2.5, { x: 35 }],
  ['repeat, and then no more', () => repeat(moveBy(1, 10, 0), 3), 9, { x: 40 }],
  ['sequence without lost time', () => sequence(delay(0.5), moveBy(1, 10, 0), hide(), moveBy(1, 0, 10)), 2, { y: 25 }],
  ['ease', () => ease(moveTo(1, 110, 20), easeIn(2)), 0.5, { x: 35 }],
  ['ease of a sequence', () => ease(sequence(moveBy(1, 10, 0), moveBy(1, 10, 0)), easeIn(2)), 1.5, { x: 21.25 }],
])('%s', (_name, action, seconds, expected) => {
  node.runAction(action());
  // All the time passes in one single step, so nested actions must hand on what is left over. In
  // the `sequence` row, 2 seconds cover the delay of 0.5, the first move of 1 and half of the
  // second move, hence y 25.
  director.step(seconds);
  for (const [key, value] of Object.entries(expected)) expect(node[key as 'x'], key).toBeCloseTo(value as number, 9);
});

test('easings return known values', () => {
  const halfWay = [easeIn(3), easeOut(2), easeInOut(2), cubicOut, quinticOut].map((easing) => easing(0.5));
  // From left to right: 0.5 cubed, the square root of 0.5, the middle of a symmetric curve, 1 -
  // 0.5 cubed, and 1 - 0.5 to the fifth power.
  expect(halfWay).toEqual([0.125, Math.SQRT1_2, 0.5, 0.875, 0.96875]);
  expect(easeInOut(2)(0.25)).toBe(0.125);
  expect(backOut(0.5)).toBeGreaterThan(1);
  expect(backInOut(0.1)).toBeLessThan(0);
  for (const easing of [easeIn(3), easeOut(2), easeInOut(2), cubicOut, quinticOut, backOut, backInOut]) {
    // The start may be off by a rounding error, but the end has to be exactly 1.
    expect([easing(0), easing(1)].map((fraction) => Math.abs(fraction))).toEqual([expect.closeTo(0), 1]);
  }
});

describe('actions of a node', () => {
  test('wait for the next step, pause outside the scene, and end with the node', () => {
    const fractions: number[] = [];
    const calls: string[] = [];
    node.runAction(timed(1, (fraction) => fractions.push(fraction)));
    node.runAction(call(() => calls.push('called')));
    expect(calls).toEqual([]);
    director.step(0.25);
    expect(calls).toEqual(['called']);
    // Without cleanup the actions survive but pause, so the 5 seconds outside the scene don't
    // count and the next fraction is 0.5.
    node.removeFromParent({ cleanup: false });
    director.step(5);
    scene.addChild(node);
    director.step(0.25);
    // This removal does clean up. Returning to the scene does not revive the action, so no third
    // fraction follows.
    node.removeFromParent();
    scene.addChild(node);
    director.step(0.25);
    expect(fractions).toEqual([0.25, 0.5]);
    expect(node.numberOfRunningActions).toBe(0);
  });

  test('as scenery, move every second frame and cover the same distance', () => {
    const start = node.x;
    node.runAction(asScenery(moveBy(2, 60, 0)));
    const places = new Set<number>();
    for (let frame = 0; frame < 60; frame++) {
      director.step(1 / 60);
      places.add(node.x - start);
    }
    // Thirty updates in 60 frames, and one more place for a start before the first update.
    expect(places.size).toBeLessThanOrEqual(31);
    // One second of this move covers 30. The last update may lie a frame back, which costs half a
    // unit.
    expect(Math.max(...places)).toBeGreaterThan(28);
  });

  test('can be added and removed by other actions', () => {
    const calls: string[] = [];
    const other = node.runAction(repeatForever(call(() => calls.push('other'))));
    other.tag = 7;
    node.runAction(
      sequence(
        call(() => {
          node.stopActionByTag(7);
          node.runAction(call(() => calls.push('next frame')));
        }),
        delay(1),
        removeSelf(),
        call(() => calls.push('last words')),
        delay(1),
        call(() => calls.push('never')),
      ),
    );
    // The endless action was added first, so it still gets its call in before the sequence stops
    // it. The action started meanwhile has to wait for the next frame.
    director.step(0.1);
    expect(calls).toEqual(['other']);
    director.step(0.1);
    expect(calls).toEqual(['other', 'next frame']);
    director.step(1);
    expect(node.parent).toBeUndefined();
    // `last words` already came in the previous step, as the sequence finishes its current step
    // even after removing its node. The following delay then never continues.
    director.step(5);
    expect(calls).toEqual(['other', 'next frame', 'last words']);
  });
});
