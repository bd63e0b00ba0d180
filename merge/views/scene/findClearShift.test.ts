/*
 * Checks `findClearShift` against a table of boxes and obstacles, with shifts limited to -100 to
 * 100 on both axes.
 */
import { expect, test } from 'vitest';
import { findClearShift } from './findClearShift';

const square = (x: number, y: number, size = 10) => ({ x, y, width: size, height: size });
const anywhere = square(-100, -100, 200);

// In the narrow gap, x = -8 just leaves the first obstacle's forbidden area but is still between
// -65 and -5, the second's, so the box must also rise to that area's top, 10.
test.each([
  {
    name: 'stays when nothing is in the way',
    boxes: [square(0, 0)],
    obstacles: [square(10, 0)],
    shift: { x: 0, y: 0 },
  },
  { name: 'takes the shortest way', boxes: [square(0, 0)], obstacles: [square(7, 2)], shift: { x: -3, y: 0 } },
  {
    name: 'goes around a gap that is too narrow',
    boxes: [square(0, 0)],
    obstacles: [square(2, -50, 100), square(-55, -40, 50)],
    shift: { x: -8, y: 10 },
  },
  {
    name: 'moves all boxes together',
    boxes: [square(0, 0), square(20, 0)],
    obstacles: [square(8, 0, 15)],
    shift: { x: 0, y: -10 },
  },
  { name: 'finds none out of range', boxes: [square(0, 0)], obstacles: [square(-105, -105, 210)], shift: undefined },
])('findClearShift $name', ({ boxes, obstacles, shift }) => {
  expect(findClearShift(boxes, obstacles, anywhere)).toEqual(shift);
});
