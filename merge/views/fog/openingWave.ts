import type { Cell } from '../../model/Cell';

/** Delay per cell of distance, in seconds. */
const STEP = 0.06;

let origin: Cell | undefined;

/**
 * Delays the effects of opened land by their distance from the block's head. Clouds, units and the silhouettes of the
 * next blocks all use it.
 */
export const openingWave = {
  /** Starts a wave at a cell. Calls within the same task join the first one. */
  begin(cell: Cell): void {
    if (origin) return;
    origin = cell;
    setTimeout(() => {
      origin = undefined;
    });
  },

  /** Returns the delay of a cell in seconds. */
  delayOf({ x, y }: Cell): number {
    return origin ? STEP * Math.hypot(x - origin.x, y - origin.y) : 0;
  },
};
