import type { IsoRect } from '../../model/isoRect';

/**
 * Visits the cells of a rectangle that don't lie in another one too. Its rows run along the screen, half a cell above
 * each other; of a row that both have, the common part is jumped over, so that a small step costs little.
 */
export function isoRectIterate(rect: IsoRect, visit: (x: number, y: number) => void, skipRect?: IsoRect): void {
  for (let row = 0; row <= 2 * rect.height; row++) {
    const startX = rect.x + Math.floor(row / 2);
    const endX = startX + rect.width;
    /** The same for all cells of a row on the screen. */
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
