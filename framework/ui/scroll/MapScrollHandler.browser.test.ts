import { expect, test } from 'vitest';
import { MapScrollHandler } from './MapScrollHandler';

/** Opens a view of 100 × 100 on a map, by default on the middle of one of 300 × 300. */
function open(map = { x: -100, y: -100, width: 300, height: 300 }) {
  const handler = new MapScrollHandler({
    width: 100,
    height: 100,
    container: { getBoundingBox: () => map },
    getContainerPosition: () => ({ x: map.x, y: map.y }),
    moveContainer: ({ x, y }) => {
      map.x += x;
      map.y += y;
    },
  });
  const fly = () => {
    for (let frame = 0; frame < 300; frame++) handler.processAutoScroll(1 / 60);
    return [Math.round(map.x), Math.round(map.y)];
  };
  return { handler, map, fly };
}

test('neither a drag nor a throw moves beyond the edge of the map', () => {
  const { handler, map, fly } = open();
  handler.handlePress(0);
  handler.gatherMoveData({ x: 500, y: -20 }, 20);
  expect([map.x, map.y]).toEqual([0, -120]);
  handler.gatherMoveData({ x: -50, y: -20 }, 40);
  handler.handleRelease({ x: 0, y: -20 }, 60);
  expect(fly()[1]).toBe(-200);
  expect(handler.isOutOfBoundary()).toBe(false);
});

test('a thrown map continues until it is touched', () => {
  const { handler, fly } = open({ x: -5000, y: -100, width: 10_000, height: 300 });
  handler.handlePress(0);
  handler.gatherMoveData({ x: 10, y: 0 }, 10);
  handler.handleRelease({ x: 10, y: 0 }, 20);
  expect(fly()).toEqual([-4290, -100]);
  handler.startAutoScroll({ x: 100, y: 0 }, 1);
  handler.handlePress(1000);
  expect(fly()).toEqual([-4290, -100]);
});

test('a map smaller than its view stays in the upper left corner', () => {
  const { handler } = open({ x: 20, y: 10, width: 50, height: 60 });
  expect(handler.getHowMuchOutOfBoundary()).toEqual({ x: -20, y: 30 });
  expect(handler.getHowMuchOutOfBoundary({ x: -20, y: 30 })).toEqual({ x: 0, y: 0 });
});
