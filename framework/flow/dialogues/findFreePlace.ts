import type { Point, Rect, Size } from '../../../engine';

interface Room {
  bubble: Size;
  scene: Size;
  /** Height of the empty bands above and below the scene's content, where a bubble can be placed too. */
  offsetY: number;
}

/** An overlap of this size isn't visible. */
const TOLERANCE = 2;

/**
 * Returns the centre of a bubble that covers none of the rectangles. If there is none, returns the place with the
 * smallest overlap and `free` false.
 */
export function findFreePlace(rects: readonly Rect[], room: Room): Point & { free: boolean } {
  let best = { x: 0, y: 0, free: false };
  let least = Number.POSITIVE_INFINITY;
  for (const rect of rects)
    for (const candidate of listPlaces(rect, room)) {
      const place = clamp(candidate, room);
      const overlaps = rects.map((other) => overlap(other, place, room.bubble));
      if (overlaps.every(({ width, height }) => Math.min(width, height) <= TOLERANCE)) return { ...place, free: true };
      const area = Math.max(...overlaps.map(({ width, height }) => Math.max(0, width) * Math.max(0, height)));
      if (area >= least) continue;
      least = area;
      best = { ...place, free: false };
    }
  return best;
}

/** Lists places beside a rectangle, and above or below one near the upper or lower edge of the screen. */
function listPlaces({ x, y, width, height }: Rect, { bubble, scene }: Room): Point[] {
  const middle = { x: x + width / 2, y: y + height / 2 };
  const beside = [
    { x: x - bubble.width / 2, y: middle.y },
    { x: x + width + bubble.width / 2, y: middle.y },
  ];
  const overAndUnder = [
    { x: middle.x, y: y + height + bubble.height / 2 },
    { x: middle.x, y: y - bubble.height / 2 },
  ];
  const isOuter = (place: number, size: number) => place < size / 6 || place > (size * 5) / 6;
  const isAtSide = isOuter(middle.x, scene.width);
  return !isAtSide && isOuter(middle.y, scene.height) ? [...overAndUnder, ...beside] : [...beside, ...overAndUnder];
}

function clamp({ x, y }: Point, { bubble, scene, offsetY }: Room): Point {
  // After a turn to a wide screen, the scene can be narrower than the bubble, which then stands in its middle.
  const within = (place: number, least: number, most: number) =>
    least > most ? (least + most) / 2 : Math.max(least, Math.min(most, place));
  return {
    x: within(x, bubble.width / 2, scene.width - bubble.width / 2),
    y: within(y, bubble.height / 2 - offsetY, scene.height + offsetY - bubble.height / 2),
  };
}

function overlap(rect: Rect, { x, y }: Point, { width, height }: Size): Size {
  const length = (start: number, size: number, middle: number, extent: number) =>
    Math.min(start + size, middle + extent / 2) - Math.max(start, middle - extent / 2);
  return { width: length(rect.x, rect.width, x, width), height: length(rect.y, rect.height, y, height) };
}
