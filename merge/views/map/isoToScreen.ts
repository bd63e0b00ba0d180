import type { Point } from '../../../engine';
import type { Cell } from '../../model/Cell';
import { mapStyle } from './mapStyle';

/** How far apart on the screen two places of the island lie that are so many cells apart. */
export function isoToScreen({ x, y }: Cell): Point {
  const { width, height } = mapStyle.cell;
  return { x: ((x + y) / 2) * width, y: ((x - y) / 2) * height };
}

/** The way back, in cells and parts of cells. */
export function screenToIso({ x, y }: Point): Cell {
  const { width, height } = mapStyle.cell;
  return { x: x / width + y / height, y: x / width - y / height };
}
