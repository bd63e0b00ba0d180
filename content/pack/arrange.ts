/** Something that needs a place in a sheet. */
export interface Sized {
  width: number;
  height: number;
}

export interface Arrangement extends Sized {
  /** The upper left corner of each item, in the order in which they were given. */
  places: { x: number; y: number }[];
}

interface Room extends Sized {
  x: number;
  y: number;
}

export const LARGEST_SHEET = 4096;
/** Widths and heights of sheets are multiples of this: graphics memory is allocated in such blocks. */
const ROUNDING = 64;

/**
 * Returns the size of a sheet and the items' places in it, or undefined when they don't fit into the largest sheet.
 * Narrow sheets come first: their files compress better.
 */
export function arrange(items: readonly Sized[]): Arrangement | undefined {
  const order = items
    .map((_, index) => index)
    .sort((a, b) => items[b]!.height - items[a]!.height || items[b]!.width - items[a]!.width);
  const area = items.reduce((sum, { width, height }) => sum + width * height, 0);
  const widest = Math.max(1, ...items.map(({ width }) => width));
  for (
    let width = roundUp(Math.max(widest, area / LARGEST_SHEET, Math.sqrt(area) / 2));
    width <= LARGEST_SHEET;
    width += ROUNDING
  ) {
    const places = fill(items, order, width);
    if (!places) continue;
    const height = Math.max(...items.map((item, index) => places[index]!.y + item.height), 1);
    return { width, height: roundUp(height), places };
  }
}

const roundUp = (value: number) => Math.max(ROUNDING, Math.ceil(value / ROUNDING) * ROUNDING);

/** Puts each item into the highest free rectangle. These may overlap, so that none is smaller than possible. */
function fill(items: readonly Sized[], order: readonly number[], width: number): Arrangement['places'] | undefined {
  let rooms: Room[] = [{ x: 0, y: 0, width, height: LARGEST_SHEET }];
  const places: Arrangement['places'] = new Array(items.length);
  for (const index of order) {
    const item = items[index]!;
    let best: Room | undefined;
    for (const room of rooms) {
      if (room.width < item.width || room.height < item.height) continue;
      if (!best || room.y < best.y || (room.y === best.y && room.x < best.x)) best = room;
    }
    if (!best) return undefined;
    const taken = { x: best.x, y: best.y, width: item.width, height: item.height };
    places[index] = { x: taken.x, y: taken.y };
    const untouched = rooms.filter((room) => !overlap(room, taken));
    const pieces = rooms.filter((room) => overlap(room, taken)).flatMap((room) => cut(room, taken));
    rooms = [...untouched, ...withoutInner(pieces, untouched)];
  }
  return places;
}

const overlap = (a: Room, b: Room) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Returns what remains free of a rectangle that a new item overlaps: up to four rectangles, which may overlap. */
function cut(room: Room, taken: Room): Room[] {
  const [right, bottom] = [room.x + room.width, room.y + room.height];
  const [takenRight, takenBottom] = [taken.x + taken.width, taken.y + taken.height];
  return [
    { ...room, width: taken.x - room.x },
    { ...room, x: takenRight, width: right - takenRight },
    { ...room, height: taken.y - room.y },
    { ...room, y: takenBottom, height: bottom - takenBottom },
  ].filter(({ width, height }) => width > 0 && height > 0);
}

/** Removes the pieces that lie inside another free rectangle. Of equal pieces, one remains. */
function withoutInner(pieces: Room[], untouched: readonly Room[]): Room[] {
  const isInside = (inner: Room, outer: Room) =>
    inner.x >= outer.x &&
    inner.y >= outer.y &&
    inner.x + inner.width <= outer.x + outer.width &&
    inner.y + inner.height <= outer.y + outer.height;
  return pieces.filter(
    (piece, index) =>
      !untouched.some((room) => isInside(piece, room)) &&
      !pieces.some((other, at) => at !== index && isInside(piece, other) && (at < index || !isInside(other, piece))),
  );
}
