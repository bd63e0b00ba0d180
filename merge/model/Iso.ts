import type { Cell } from './Cell';

/** Offset to a neighbouring cell. The flag distinguishes it from a cell. */
export interface Direction extends Readonly<Cell> {
  readonly direction: true;
}

const direction = (x: number, y: number): Direction => ({ x, y, direction: true });

/** Neighbours of a cell, named by their position on the screen. */
export const Iso = {
  SAME: direction(0, 0),
  UP_LEFT: direction(0, -1),
  UP_RIGHT: direction(1, 0),
  UP_ABOVE: direction(1, -1),
  DOWN_LEFT: direction(-1, 0),
  DOWN_RIGHT: direction(0, 1),
  DOWN_BELOW: direction(-1, 1),
  HORIZONTAL_LEFT: direction(-1, -1),
  HORIZONTAL_RIGHT: direction(1, 1),
};

/** The four neighbours that share an edge. Merge groups grow in this order. */
export const ISO_NEIGHBORS: readonly Direction[] = [Iso.DOWN_LEFT, Iso.DOWN_RIGHT, Iso.UP_LEFT, Iso.UP_RIGHT];
