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

/** The nearest even number, so that half of it is a whole unit; halves go up. */
export const roundEven = (value: number): number => 2 * Math.round(value / 2) + 0;

/** Two numbers, or one record that holds both. */
const toPoint = (first: number | Point, y = 0): Point => (typeof first === 'number' ? { x: first, y } : first);
const toSize = (first: number | Size, height = 0): Size =>
  typeof first === 'number' ? { width: first, height } : { width: first.width, height: first.height };

/** Both coordinates floored. */
export function pRound(x: number | Point, y?: number): Point {
  const point = toPoint(x, y);
  return { x: Math.floor(point.x), y: Math.floor(point.y) };
}

/** A size of exactly these values. */
export const sizeRound = (width: number | Size, height?: number): Size => toSize(width, height);

/** Both sides rounded to the nearest even number. */
export function size2(width: number | Size, height?: number): Size {
  const size = toSize(width, height);
  return { width: roundEven(size.width), height: roundEven(size.height) };
}

/** The mean of the points; undefined when there are none. */
export function getCenter(points: readonly Point[] = []): Point | undefined {
  if (points.length === 0) return undefined;
  const sum = { x: 0, y: 0 };
  for (const { x, y } of points) {
    sum.x += x;
    sum.y += y;
  }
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
