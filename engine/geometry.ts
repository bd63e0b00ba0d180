/** Places, sizes and rectangles, with y growing upwards. */
export interface Point {
  x: number;
  y: number;
}
export interface Size {
  width: number;
  height: number;
}
export interface Rect extends Point, Size {}

/** Twice the nearest whole half, so that the middle of a node falls on a whole unit. */
export const roundEven = (value: number): number => 2 * Math.round(value / 2) + 0;

/** Both coordinates floored. */
export const pRound = (x: number, y: number): Point => ({ x: Math.floor(x), y: Math.floor(y) });

/** Both sides rounded to the nearest even number. */
export const size2 = (width: number, height: number): Size => ({ width: roundEven(width), height: roundEven(height) });

/** The mean of the points; undefined when there are none. */
export function getCenter(points: readonly Point[] | undefined): Point | undefined {
  if (!points?.length) return undefined;
  const sum = points.reduce((total, { x, y }) => ({ x: total.x + x, y: total.y + y }), { x: 0, y: 0 });
  return { x: sum.x / points.length, y: sum.y / points.length };
}

/** The point that lies nearest to the mean of all, the earliest on a tie. */
export function getCenterPoint<T extends Point>(points: readonly T[]): T | undefined {
  const center = getCenter(points);
  let nearest: T | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const point of points) {
    const distance = Math.hypot(point.x - center!.x, point.y - center!.y);
    if (distance >= least) continue;
    least = distance;
    nearest = point;
  }
  return nearest;
}

export const getDistanceChebyshev = (a: Point, b: Point): number => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/** The rectangle scaled about its own centre. */
export const rectScale = ({ x, y, width, height }: Rect, scale: number): Rect => ({
  x: x + (width / 2) * (1 - scale),
  y: y + (height / 2) * (1 - scale),
  width: width * scale,
  height: height * scale,
});

export const rectContains = ({ x, y, width, height }: Rect, point: Point): boolean =>
  point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
