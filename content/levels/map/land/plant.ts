import type { Point } from '../../../../engine';
import { Random } from '../../../../framework/core/Random';
import { at, type Thing } from '../../../art/scene';
import { levels, PAGE, road } from '../route';
import { findShore, type Island } from './drawCoast';
import type { Land } from './Land';
import { lake, river } from './river';

const TRIALS = 4000;
/** Trees grow at this distance from the road, and flowers before it. */
const FOREST = 130;
/** Free places around the road, the levels, the river, and the title at the entrance. */
const ROADSIDE = 62;
const LEVEL = 92;
const BANK = 62;
const ENTRANCE = { x: 260, y: 330 };

/** Fills the free land of an island with trees, and the sides of the road with flowers. */
export function plant(island: Island, { trees, flowers, landmarks }: Land): Thing[] {
  const things = [...landmarks];
  const way = road.filter((_, index) => index % 12 === 0);
  const banks = river.flatMap((place, index) => divide(place, river[index + 1] ?? place));
  const meadow = findShore(island, 60);
  Random.seed(7);
  for (let trial = 0; trial < TRIALS; trial++) {
    const foot = { x: Random.random(-500, 500), y: Random.random(230, PAGE.height - 230) };
    const toRoad = findDistance({ ...foot, y: foot.y + 20 }, way);
    const isTree = toRoad > FOREST;
    const size = isTree ? Random.random(96, 150) : Random.random(34, 52);
    const middle = { x: foot.x, y: foot.y + size / 2 };
    const isWet =
      Math.min(findDistance(foot, banks), findDistance(middle, banks)) < BANK ||
      Math.hypot((middle.x - lake.x) / lake.width, (middle.y - lake.y) / lake.height) < 2;
    const isOnRoad = toRoad < ROADSIDE || findDistance(foot, levels) < LEVEL;
    const isAtEntrance = Math.abs(foot.x) < ENTRANCE.x && foot.y < ENTRANCE.y;
    const isHiding = things.some((thing, index) => {
      const room = (size + thing.size) * (isTree && index >= landmarks.length ? 0.31 : 0.5);
      return Math.hypot(middle.x - thing.x, middle.y - thing.y - thing.size / 2) < room;
    });
    if (isWet || isOnRoad || isAtEntrance || isHiding || !isInside(foot, meadow)) continue;
    const plants = isTree ? trees : flowers;
    const kind = plants[Random.random(0, plants.length - 1)]!;
    const [art, look] = typeof kind === 'string' ? [kind] : kind;
    things.push(at(art, foot.x, foot.y, size, look));
  }
  return things;
}

const divide = (from: Point, to: Point): Point[] =>
  [0, 0.25, 0.5, 0.75].map((way) => ({ x: from.x + (to.x - from.x) * way, y: from.y + (to.y - from.y) * way }));

const findDistance = ({ x, y }: Point, others: readonly Point[]) =>
  Math.min(...others.map((other) => Math.hypot(x - other.x, y - other.y)));

/** Counts the borders to the right of a place: an odd number of them surrounds it. */
function isInside({ x, y }: Point, corners: readonly Point[]): boolean {
  return corners.reduce((inside, a, index) => {
    const b = corners.at(index - 1)!;
    const isBorderRight = a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x;
    return isBorderRight ? !inside : inside;
  }, false);
}
