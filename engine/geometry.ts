/** Points, sizes and rectangles, with y upwards. */
export interface Point {
  x: number;
  y: number;
}
export interface Size {
  width: number;
  height: number;
}
export interface Rect extends Point, Size {}

/** Returns the nearest even number, so that half of it is whole. Odd numbers are rounded up. */
export const roundEven = (value: number): number => 2 * Math.round(value / 2) + 0;

/** Accepts two numbers or one record with both. */
const toPoint = (first: number | Point, y = 0): Point => (typeof first === 'number' ? { x: first, y } : first);
const toSize = (first: number | Size, height = 0): Size =>
  typeof first === 'number' ? { width: first, height } : { width: first.width, height: first.height };

/** Floors both coordinates. */
export function pRound(x: number | Point, y?: number): Point {
  const point = toPoint(x, y);
  return { x: Math.floor(point.x), y: Math.floor(point.y) };
}

/** Returns the size unchanged, in spite of its name. */
export const sizeRound = (width: number | Size, height?: number): Size => toSize(width, height);

/** Rounds both sides to the nearest even number. */
export function size2(width: number | Size, height?: number): Size {
  const size = toSize(width, height);
  return { width: roundEven(size.width), height: roundEven(size.height) };
}

/** Returns the mean of the points, or undefined without points. */
export function getCenter(points: readonly Point[] = []): Point | undefined {
  if (points.length === 0) return undefined;
  const sum = { x: 0, y: 0 };
  for (const { x, y } of points) {
    sum.x += x;
    sum.y += y;
  }
  return { x: sum.x / points.length, y: sum.y / points.length };
}

/** Returns the point nearest to the mean of all, the first one on a tie. */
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

/** Scales a rectangle about its centre. */
export const rectScale = ({ x, y, width, height }: Rect, scale: number): Rect => ({
  x: x + (width / 2) * (1 - scale),
  y: y + (height / 2) * (1 - scale),
  width: width * scale,
  height: height * scale,
});

export const rectContains = ({ x, y, width, height }: Rect, point: Point): boolean =>
  point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
