import type { IsoRect } from '../../model/isoRect';

/**
 * Visits the cells of `rect` that aren't in `skipRect` too. Rows run along the screen, half a cell above each other.
 * The common part of a row is skipped in one step, so that a small scroll costs little.
 */
export function isoRectIterate(rect: IsoRect, visit: (x: number, y: number) => void, skipRect?: IsoRect): void {
  for (let row = 0; row <= 2 * rect.height; row++) {
    const startX = rect.x + Math.floor(row / 2);
    const endX = startX + rect.width;
    /** y - x, which is the same for all cells of a row. */
    const drop = rect.y - Math.ceil(row / 2) - startX;
    let skipFrom = Number.POSITIVE_INFINITY;
    let skipTo = skipFrom;
    if (skipRect) {
      const skipRow = skipRect.y - skipRect.x - drop;
      if (skipRow >= 0 && skipRow <= 2 * skipRect.height) {
        skipFrom = skipRect.x + Math.floor(skipRow / 2);
        skipTo = skipFrom + skipRect.width;
      }
    }
    for (let x = startX; x <= endX; x++) {
      if (x >= skipFrom && x <= skipTo) x = skipTo;
      else visit(x, drop + x);
    }
  }
}
