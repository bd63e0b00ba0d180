import type { Point, Size } from '../../../engine';

/**
 * True when a point lies on a unit. The touch area is the cell's diamond extended to the unit's height, not the image:
 * image corners are empty, and thin units must be as easy to touch as thick ones.
 */
export function isInsideCellShape(point: Point, view: Size, cell: Size): boolean {
  const { x, y } = point;
  if (x < 0 || y < 0 || x > view.width || y > view.height) return false;
  const halfWidth = cell.width / 2;
  const halfHeight = cell.height / 2;
  // Distance to the nearer side, and depth within the lower or upper half of the diamond.
  const side = halfWidth - Math.abs(x - view.width / 2);
  const top = Math.max(view.height, cell.height);
  const depth = Math.min(y, top - y, halfHeight);
  return side >= 0 && (depth === halfHeight || (halfWidth - side) * halfHeight < depth * halfWidth);
}
