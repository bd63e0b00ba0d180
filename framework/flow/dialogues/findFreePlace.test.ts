import { expect, test } from 'vitest';
import { findFreePlace } from './findFreePlace';

const room = { bubble: { width: 400, height: 200 }, scene: { width: 1600, height: 1200 }, offsetY: 0 };
const square = (x: number, y: number, size = 100) => ({ x: x - size / 2, y: y - size / 2, width: size, height: size });

test.each([
  { name: 'in the middle', rects: [square(800, 600)], place: { x: 550, y: 600, free: true } },
  { name: 'at the left side', rects: [square(100, 600)], place: { x: 350, y: 600, free: true } },
  { name: 'near the upper edge', rects: [square(800, 1100)], place: { x: 800, y: 950, free: true } },
  {
    name: 'with something else on its left',
    rects: [square(800, 600), square(500, 600)],
    place: { x: 1050, y: 600, free: true },
  },
  { name: 'larger than the screen', rects: [square(800, 600, 3000)], place: { x: 200, y: 600, free: false } },
])('the bubble finds a place beside a control $name', ({ rects, place }) => {
  expect(findFreePlace(rects, room)).toEqual(place);
});

test('a bubble that is wider than the scene stands in its middle', () => {
  const scene = { width: 300, height: 1200 };
  expect(findFreePlace([square(250, 600)], { ...room, scene }).x).toBe(150);
});
