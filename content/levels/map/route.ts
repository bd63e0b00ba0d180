import type { Point } from '../../../engine';

/** Size of an episode's page on the map. Its neighbours begin at its lower and upper edge. */
export const PAGE = { width: 1320, height: 2100 };

const LEVELS = 15;
const WINDING = { from: 250, to: 1890, bends: 5, reach: 138 };
const FIRST_LEVEL = 345;
const LAST_LEVEL = 1785;
/** The road crosses the river behind this level. */
const LEVEL_BEFORE_RIVER = 8;
const BRIDGE_LENGTH = 70;
const STEP = 2;

/** Returns the place of the road at a height. It winds between the shores and is straight on the bridges there. */
function roadAt(y: number): Point {
  const { from, to, bends, reach } = WINDING;
  const way = Math.min(1, Math.max(0, (y - from) / (to - from)));
  return { x: reach * Math.sin(way * bends * Math.PI) * Math.min(1, 8 * way, 8 * (1 - way)), y };
}

/** The road from the lower to the upper edge. `x` begins in the middle of the page. */
export const road: readonly Point[] = Array.from({ length: PAGE.height / STEP + 1 }, (_, index) =>
  roadAt(index * STEP),
);

/** The levels at equal distances on the road, and the bridge between two of them. */
export const { levels, bridge } = placeLevels();

function placeLevels(): { levels: Point[]; bridge: { from: Point; to: Point } } {
  const stretch = road.filter(({ y }) => y >= FIRST_LEVEL && y <= LAST_LEVEL);
  let length = 0;
  const lengths = stretch.map((place, index) => {
    const last = stretch[index - 1] ?? place;
    length += Math.hypot(place.x - last.x, place.y - last.y);
    return length;
  });
  const distance = (length - BRIDGE_LENGTH) / (LEVELS - 1);
  const walk = (way: number) => stretch[lengths.findIndex((reached) => reached >= way - 0.001)]!;
  const levels = Array.from({ length: LEVELS }, (_, level) =>
    walk(level * distance + (level < LEVEL_BEFORE_RIVER ? 0 : BRIDGE_LENGTH)),
  );
  const middle = (LEVEL_BEFORE_RIVER - 0.5) * distance + BRIDGE_LENGTH / 2;
  return { levels, bridge: { from: walk(middle - BRIDGE_LENGTH), to: walk(middle + BRIDGE_LENGTH) } };
}
