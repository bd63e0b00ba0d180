/** Something that needs a place in a sheet. */
export interface Sized {
  width: number;
  height: number;
}

export interface Arrangement {
  width: number;
  height: number;
  /** The upper left corner of each item, in the order in which they were given. */
  places: { x: number; y: number }[];
}

export const LARGEST_SHEET = 4096;
/** Sheet sizes are multiples of this, as graphics memory likes them. */
const ROUNDING = 64;

/** Finds the smallest sheet for all items; undefined when they don't fit into the largest one. */
export function arrange(items: readonly Sized[]): Arrangement | undefined {
  const order = items
    .map((_, index) => index)
    .sort((a, b) => Math.max(items[b]!.width, items[b]!.height) - Math.max(items[a]!.width, items[a]!.height));
  const area = items.reduce((sum, { width, height }) => sum + width * height, 0);
  const widest = Math.max(1, ...items.map(({ width }) => width));
  let best: Arrangement | undefined;
  for (let width = roundUp(Math.max(widest, Math.sqrt(area) * 0.7)); width <= LARGEST_SHEET; width += ROUNDING * 2) {
    const found = fill(items, order, width);
    if (found && (!best || found.width * found.height < best.width * best.height)) best = found;
    if (width > Math.sqrt(area) * 1.6 && best) break;
  }
  return best ?? fill(items, order, LARGEST_SHEET);
}

const roundUp = (value: number) => Math.max(ROUNDING, Math.ceil(value / ROUNDING) * ROUNDING);

/** Lays the items from the top down: each goes where its lower edge stays highest along the skyline of the others. */
function fill(items: readonly Sized[], order: readonly number[], width: number): Arrangement | undefined {
  let skyline = [{ x: 0, y: 0, width }];
  const places: { x: number; y: number }[] = new Array(items.length);
  let height = 0;
  for (const index of order) {
    const item = items[index]!;
    let spot: { x: number; y: number; waste: number } | undefined;
    for (let start = 0; start < skyline.length; start++) {
      const { x } = skyline[start]!;
      if (x + item.width > width) break;
      let y = 0;
      let waste = 0;
      for (let i = start, left = item.width; left > 0; i++) {
        const part = skyline[i]!;
        const covered = Math.min(left, part.width);
        if (part.y > y) {
          waste += (part.y - y) * (item.width - left);
          y = part.y;
        } else waste += (y - part.y) * covered;
        left -= part.width;
      }
      const rank = (y + item.height) * width + waste;
      if (!spot || rank < spot.waste) spot = { x, y, waste: rank };
    }
    if (!spot || spot.y + item.height > LARGEST_SHEET) return undefined;
    places[index] = { x: spot.x, y: spot.y };
    height = Math.max(height, spot.y + item.height);
    skyline = raise(skyline, spot.x, item.width, spot.y + item.height);
  }
  return { width, height: Math.min(LARGEST_SHEET, roundUp(height)), places };
}

function raise(skyline: { x: number; y: number; width: number }[], x: number, width: number, y: number) {
  const end = x + width;
  const result: typeof skyline = [];
  const put = (part: (typeof skyline)[number]) => {
    const last = result.at(-1);
    if (part.width <= 0) return;
    if (last?.y === part.y) last.width += part.width;
    else result.push({ ...part });
  };
  let placed = false;
  for (const part of skyline) {
    const partEnd = part.x + part.width;
    put({ x: part.x, y: part.y, width: Math.min(partEnd, x) - part.x });
    if (!placed && partEnd > x) {
      put({ x, y, width });
      placed = true;
    }
    const from = Math.max(part.x, end);
    put({ x: from, y: part.y, width: partEnd - from });
  }
  return result;
}
