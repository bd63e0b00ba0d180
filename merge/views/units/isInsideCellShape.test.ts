/*
 * Tests the touch area with points on a tall unit and on one lower than its cell. Coordinates
 * count from the lower left corner of the image.
 */
import { expect, test } from 'vitest';
import { isInsideCellShape } from './isInsideCellShape';

/**
 * Half of the width is 87, so an image 200 wide can be touched from x = 13 to 187.
 */
const cell = { width: 174, height: 100 };

test.each([
  ['the body of a tall unit', 100, 150, true],
  ['the empty corner beside its foot', 20, 10, false],
  ['the empty corner beside its top', 180, 190, false],
  ['the middle of its side', 20, 100, true],
  ['beside the cell, though on the picture', 5, 100, false],
  ['above it', 100, 201, false],
])('a touch on %s', (_where, x, y, isInside) => {
  expect(isInsideCellShape({ x, y }, { width: 200, height: 200 }, cell)).toBe(isInside);
});

test('a flat unit is touchable only up to its own height', () => {
  const log = { width: 120, height: 80 };
  expect(isInsideCellShape({ x: 60, y: 75 }, log, cell)).toBe(true);
  expect(isInsideCellShape({ x: 2, y: 5 }, log, cell)).toBe(false);
});
