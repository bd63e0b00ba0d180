/** Size of a cell's diamond on the screen. */
export const CELL = { width: 174, height: 100 } as const;

/** Height of the lower plateau above the sea, and of the upper plateau above the lower one. */
export const RISE = { shore: 34, hill: 46 } as const;

/**
 * Distance from the upper edge of a tile's image to the top of its cell. The images are slightly taller than the cells
 * and overlap by a pixel, so that no gap shows between them.
 */
export const BLEED = 1;

/** Returns the path of a cell's diamond, moved by (dx, dy) and enlarged by `grow`. */
export function diamond(dx = 0, dy = 0, grow = 0): string {
  const wide = grow * 2;
  return `M${87 + dx} ${dy - grow * 1.15}L${174 + dx + wide} ${50 + dy}L${87 + dx} ${100 + dy + grow * 1.15}L${dx - wide} ${50 + dy}Z`;
}
