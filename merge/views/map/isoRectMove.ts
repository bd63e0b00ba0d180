import type { IsoRect } from '../../model/isoRect';

/**
 * Moves a rectangle of cells by `dx` cell widths to the right and `dy` cell heights down, then grows it by `dw` and
 * `dh`.
 */
export const isoRectMove = ({ x, y, width, height }: IsoRect, dx = 0, dy = 0, dw = 0, dh = 0): IsoRect => ({
  x: x - dy + dx,
  y: y + dy + dx,
  width: width + dw,
  height: height + dh,
});
