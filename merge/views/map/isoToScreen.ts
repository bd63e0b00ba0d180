import type { Point } from '../../../engine';
import type { Cell } from '../../model/Cell';
import { mapStyle } from './mapStyle';

/** Converts a distance in cells to a distance on the screen. */
export function isoToScreen({ x, y }: Cell): Point {
  const { width, height } = mapStyle.cell;
  return { x: ((x + y) / 2) * width, y: ((x - y) / 2) * height };
}

/** The inverse of `isoToScreen`. The result can have fractions of cells. */
export function screenToIso({ x, y }: Point): Cell {
  const { width, height } = mapStyle.cell;
  return { x: x / width + y / height, y: x / width - y / height };
}
