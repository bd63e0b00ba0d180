import type { IsoRect } from '../../model/isoRect';

/** A row of cells along the screen, from (startX, key + startX) to (endX, key + endX). */
interface Line {
  startX: number;
  endX: number;
}

/** Returns row number `row` from the bottom, and its key: y - x, which is the same for all its cells. */
function getLine({ x, y, width }: IsoRect, row: number): Line & { key: number } {
  const startX = x + Math.floor(row / 2);
  return { key: y - Math.ceil(row / 2) - startX, startX, endX: startX + width };
}

/** Returns the rows of a rectangle by key. Each lies half a cell above the one with the next higher key. */
export function isoRectGetLines(rect: IsoRect): Record<number, Line> {
  const rows = Array.from({ length: 2 * rect.height + 1 }, (_, row) => getLine(rect, row));
  return Object.fromEntries(rows.map(({ key, ...line }) => [key, line]));
}

/**
 * Visits the cells of `rect` that aren't in `skipRect` too. The common part of a row is skipped in one step, so that a
 * small scroll costs little.
 */
export function isoRectIterate(rect: IsoRect, visit: (x: number, y: number) => void, skipRect?: IsoRect): void {
  let key = 0;
  try {
    for (let row = 0; row <= 2 * rect.height; row++) {
      const line = getLine(rect, row);
      key = line.key;
      const skipRow = skipRect ? skipRect.y - skipRect.x - key : -1;
      const skip = skipRect && skipRow >= 0 && skipRow <= 2 * skipRect.height ? getLine(skipRect, skipRow) : undefined;
      for (let x = line.startX; x <= line.endX; x++) {
        if (skip && x >= skip.startX && x <= skip.endX) x = skip.endX;
        else visit(x, key + x);
      }
    }
  } catch (error) {
    const rows = JSON.stringify(isoRectGetLines(rect));
    throw new Error(`isoRectIterate: row ${key} of ${rows} ${(error as Error).stack}`, { cause: error });
  }
}
