import type { Point, Size } from '../../../engine';

/**
 * Does a point lie on a unit? What counts is the cell's diamond pulled up to the unit's height, not the picture: its
 * corners are empty, and a thin thing is as easy to touch as a thick one.
 */
export function isInsideCellShape(point: Point, view: Size, cell: Size): boolean {
  const { x, y } = point;
  if (x < 0 || y < 0 || x > view.width || y > view.height) return false;
  const halfWidth = cell.width / 2;
  const halfHeight = cell.height / 2;
  // How far from the nearer edge, and how far into the lower or upper half of the diamond.
  const side = halfWidth - Math.abs(x - view.width / 2);
  const top = Math.max(view.height, cell.height);
  const depth = Math.min(y, top - y, halfHeight);
  return side >= 0 && (depth === halfHeight || (halfWidth - side) * halfHeight < depth * halfWidth);
}
