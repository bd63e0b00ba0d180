import type { Cell } from '../../model/Cell';

/** Seconds from one cell to the next. */
const STEP = 0.06;

let origin: Cell | undefined;

/** New land comes to light from its head outwards. Clouds and units follow the same wave. */
export const openingWave = {
  /** All that opens at this moment belongs together. */
  begin(cell: Cell): void {
    origin = cell;
    setTimeout(() => {
      origin = undefined;
    });
  },

  /** When a cell's turn comes, in seconds. */
  delayOf({ x, y }: Cell): number {
    return origin ? STEP * Math.hypot(x - origin.x, y - origin.y) : 0;
  },
};
