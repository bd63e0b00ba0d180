/*
 * Pins down the edge cases of the geometry helpers: ties, empty lists, negative numbers and odd
 * sizes.
 */
import { expect, test } from 'vitest';
import { getCenter, getCenterPoint, getDistanceChebyshev, pRound, rectScale, size2 } from './geometry';

test('getCenterPoint returns the first of equally near points, and nothing for no points', () => {
  const points = [
    { x: 0, y: 0 },
    { x: 10, y: 0 },
    { x: -40, y: 0 },
    { x: 50, y: 0 },
  ];
  // The mean is 20 / 4 = 5, so the points at 0 and 10 are equally near.
  expect(getCenter(points)).toEqual({ x: 5, y: 0 });
  expect(getCenterPoint(points)).toBe(points[0]);
  expect([getCenter([]), getCenterPoint([])]).toEqual([undefined, undefined]);
});

test('rounding, scaling and distances of points, sizes and rectangles', () => {
  expect(pRound(-1.5, 2.9)).toEqual({ x: -2, y: 2 });
  // Half of -3 is -1.5, which Math.round takes up to -1, so the result is -2 and not -4.
  expect(size2({ width: 3, height: -3 })).toEqual({ width: 4, height: -2 });
  expect(rectScale({ x: 10, y: 20, width: 100, height: 40 }, 0.5)).toEqual({ x: 35, y: 30, width: 50, height: 20 });
  expect(getDistanceChebyshev({ x: 1, y: 1 }, { x: -2, y: 3 })).toBe(3);
});
