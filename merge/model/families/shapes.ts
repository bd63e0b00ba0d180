import type { Cell } from '../Cell';

/** Offsets of the cells that a large unit covers. Its own cell comes first. */
export const ShapeSquare: readonly Cell[] = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 0, y: 1 },
  { x: 1, y: 1 },
];

export const ShapeTopRightCorner: readonly Cell[] = [
  { x: 0, y: 0 },
  { x: -1, y: 0 },
  { x: 0, y: -1 },
];
