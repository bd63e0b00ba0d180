import type { Cell } from '../../merge/model/Cell';
import { cellDice } from '../../merge/model/cellDice';
import { type DecoratorRecord, Map2d } from '../../merge/model/Map2d';
import { LAYER_GROUND, TILE_GROW } from '../../merge/model/mapLayers';
import { decoratorPictures } from '../terrain/decorators';
import type { Level } from './Level';
import { type Place, places } from './places';

/** Wild plants: low ones between the cells, high ones at the foot of slopes, where units can't stand. */
const growth: Record<Place['terrain'], { low: string[]; high: string[] }> = {
  g: {
    low: ['daisies', 'tall_grass', 'clover', 'tulips', 'tall_grass'],
    high: ['bush', 'firs', 'berries', 'roses', 'steps', 'signpost', 'fence', 'haystack'],
  },
  i: {
    low: ['snow_heap', 'ice_pool', 'snow_heap'],
    high: ['snowy_firs', 'snowman', 'snowy_firs', 'penguins', 'sled', 'ice_block'],
  },
  p: { low: ['violet_grass', 'hyacinths', 'violet_grass'], high: ['violet_bush', 'violet_tree', 'lanterns'] },
  s: {
    low: ['dry_grass', 'dune', 'shells'],
    high: ['palms', 'cactus', 'old_arch', 'bones', 'camel', 'parasol', 'ruins'],
  },
  b: { low: ['sea_grass', 'daisies', 'sea_grass'], high: ['blue_bush', 'reeds', 'corals', 'spook_mushrooms'] },
};

/** Positions of low plants: beside the units, but inside the cell, because the next cell covers the rest. */
const corners = [
  { x: -46, y: 4 },
  { x: 4, y: -30 },
  { x: 46, y: 2 },
];

/** Percentage of cells with a low plant, of garden cells with one, and of slopes with a high plant. */
const FREQUENCY = { low: 33, garden: 70, high: 85 };

/** Creates flowers, trees and stones for all land of a level. The result is always the same. */
export function decorate(level: Level): DecoratorRecord[] {
  const decorators: DecoratorRecord[] = [];
  // Takes the kinds in turn, so that equal ones aren't beside each other.
  const dealt = new Map<string[], number>();
  const deal = (sorts: string[]) => {
    const turn = dealt.get(sorts) ?? 0;
    dealt.set(sorts, turn + 1);
    return sorts[turn % sorts.length]!;
  };
  const gardens = findGardens(level);
  const ground = new Map2d(level.map, level).layers[LAYER_GROUND];
  for (const [y, row] of level.terrains.entries()) {
    for (const [x, letter] of [...row].entries()) {
      if (letter === '.') continue;
      const { low, high } = growth[letter as Place['terrain']];
      const slope = ground[y]![x] === TILE_GROW;
      const garden = gardens.get(`${x},${y}`);
      const frequency = slope ? FREQUENCY.high : garden ? FREQUENCY.garden : FREQUENCY.low;
      if (cellDice({ x, y }, 1) * 100 >= frequency) continue;
      const place = slope ? { x: 0, y: -24 } : pick(corners, cellDice({ x, y }, 2));
      decorators.push(ornament(deal(slope ? high : (garden ?? low)), { x, y }, place, slope ? 0.9 : 0.8));
    }
  }
  return decorators;
}

/** Returns the plants of all gardens, by cell: "x,y". */
function findGardens({ regions }: Level): Map<string, string[]> {
  const gardens = new Map<string, string[]>();
  for (const { region, garden } of Object.values(places))
    if (garden) for (const { x, y } of regions[region]!.positions) gardens.set(`${x},${y}`, garden);
  return gardens;
}

const sizes = new Map(decoratorPictures.map((picture) => [picture.key, picture]));

/** Creates an ornament at `place`, an offset in pixels from the middle of its cell. */
export function ornament(name: string, { x, y }: Cell, place = { x: 0, y: 0 }, scale = 1): DecoratorRecord {
  const code = `decorator_${name}`;
  const picture = sizes.get(code);
  if (!picture) throw new Error(`There is no ornament "${name}"`);
  const { width, height, foot = { x: 0.5, y: 0.5 } } = picture;
  return {
    code,
    x,
    y,
    dx: Math.round(place.x + (0.5 - foot.x) * width * scale),
    dy: Math.round(place.y + (0.5 - foot.y) * height * scale),
    ...(scale === 1 ? {} : { scale }),
  };
}

const pick = <T>(list: readonly T[], fraction: number): T => list[Math.floor(fraction * list.length)]!;
