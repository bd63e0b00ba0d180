import type { Cell } from '../../model/Cell';

/** Seconds from one cell to the next. */
const STEP = 0.06;

let origin: Cell | undefined;

/** New land comes to light from its head outwards. Clouds, units and what can be seen of the next land follow. */
export const openingWave = {
  /** All that changes at this moment belongs together, and follows what was first. */
  begin(cell: Cell): void {
    if (origin) return;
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
