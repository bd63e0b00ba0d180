/** Size of a cell's diamond on the screen. */
export const CELL = { width: 174, height: 100 } as const;

/** How far the lower plateau rises above the sea, and the upper one above the lower. */
export const RISE = { shore: 34, hill: 46 } as const;

/**
 * Pictures a little taller than a cell hang from the top of the cell, which then lies this far below their upper edge.
 * It leaves room to overlap by a pixel, so that no seam shows between cells.
 */
export const BLEED = 1;

/** The diamond as a path, moved and grown by some pixels on every side. */
export function diamond(dx = 0, dy = 0, grow = 0): string {
  const wide = grow * 2;
  return `M${87 + dx} ${dy - grow * 1.15}L${174 + dx + wide} ${50 + dy}L${87 + dx} ${100 + dy + grow * 1.15}L${dx - wide} ${50 + dy}Z`;
}
