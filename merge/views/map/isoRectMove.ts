import type { IsoRect } from '../../model/isoRect';

/** Moves a rectangle of cells so many cell widths to the right and cell heights down, then lets it grow. */
export const isoRectMove = ({ x, y, width, height }: IsoRect, dx = 0, dy = 0, dw = 0, dh = 0): IsoRect => ({
  x: x - dy + dx,
  y: y + dy + dx,
  width: width + dw,
  height: height + dh,
});
