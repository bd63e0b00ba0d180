import type { Cell } from '../../merge/model/Cell';
import { Families, getLastStage } from '../../merge/model/families/Families';
import { Map2d } from '../../merge/model/Map2d';
import { LAYER_GROUND, LAYER_WATER, TILE_GROW, TILE_WATER } from '../../merge/model/mapLayers';
import type { FieldRecord } from '../../merge/model/UnitRecord';
import { FogsConfig } from '../../merge/progression/fog/FogsConfig';
import type { Level } from './Level';

/** Cell where the barrel floats; it is the same in every version of the island. */
const BARREL: Cell = { x: 38, y: 37 };

/** Returns all faults of a level, one sentence each. The packer rejects a level with faults. */
export function checkLevel(level: Level): string[] {
  const map = new Map2d(level.map, level);
  return [
    ...checkUnits(level, map),
    ...checkRegions(level, map),
    ...checkView(level),
    ...checkSlopes(map),
    ...checkOpening(level, map),
    ...checkConquest(level),
    ...checkCastles(level),
    ...(isSea(map, BARREL.x, BARREL.y) ? [] : ['Barrels would drift onto land']),
  ];
}

function checkUnits(level: Level, map: Map2d): string[] {
  const taken = new Map<string, string>();
  return level.field.flatMap((unit) => {
    const name = `${unit.code} ${unit.stage} at ${keyOf(unit)}`;
    const stage = Families[unit.code]?.units[unit.stage];
    if (!stage) return [`${name} is no unit of the game`];
    return (stage.multicell ?? [{ x: 0, y: 0 }]).flatMap((part) => {
      const cell = { x: unit.x + part.x, y: unit.y + part.y };
      const other = taken.get(keyOf(cell));
      taken.set(keyOf(cell), name);
      if (!map.isGround(cell.x, cell.y)) return [`${name} stands on a slope or in the water (${keyOf(cell)})`];
      return other ? [`${name} stands on ${other}`] : [];
    });
  });
}

function checkRegions({ regions, field }: Level, map: Map2d): string[] {
  const unknown = Object.entries(regions).filter(([name, { head }]) => head && !FogsConfig[name]);
  const faults = Object.keys(FogsConfig).flatMap((name) => {
    const { head, positions = [] } = regions[name] ?? {};
    if (!head) return [`${name} has no middle`];
    const obstacle = field.find((unit) => isObstacle(unit) && keyOf(unit) === keyOf(head));
    if (obstacle) return [`${name} can't be entered: ${obstacle.code} stands in its middle`];
    const inside = positions.some((cell) => keyOf(cell) === keyOf(head)) && map.isGround(head.x, head.y);
    return inside ? [] : [`The middle of ${name} is no ground of its own`];
  });
  return [...unknown.map(([name]) => `No fog is called "${name}"`), ...faults];
}

/** Number of cell rows that the counters of a portrait screen and the info panel of a unit cover. */
const PANEL_ROWS = 15;

/** The camera shows only the middle of the map. Above each unit there must be space for its info panel. */
function checkView({ map, visibleBox: { height, cutLeft, cutRight } }: Level): string[] {
  const size = map.length;
  return map.flatMap((row, y) =>
    [...row].flatMap((mark, x) => {
      const across = (x + y) / (2 * size);
      const isSeen = across >= cutLeft && across <= 1 - cutRight && (Math.abs(x - y) + PANEL_ROWS) / size <= height;
      return mark === '0' || isSeen ? [] : [`Nobody can see the land at ${x},${y}`];
    }),
  );
}

/** Slopes with water at their foot have no texture. */
function checkSlopes(map: Map2d): string[] {
  return map.layers[LAYER_GROUND].flatMap((row, y) =>
    row.flatMap((ground, x) => {
      const wet = ground === TILE_GROW && (isSea(map, x - 1, y) || isSea(map, x, y + 1));
      return wet ? [`The slope at ${x},${y} has water at its foot`] : [];
    }),
  );
}

/** Checks the first minutes: they need three helmets to merge, then pineapples up to the first harvest. */
function checkOpening(level: Level, map: Map2d): string[] {
  const wanted: [region: string, code: string, stage: number, amount: number][] = [
    ['fog0', 'dwarf', 0, 3],
    ['fog1', 'wheat', 0, 3],
    ['fog1', 'wheat', 1, 2],
    ['fog1', 'wheat', 2, 2],
  ];
  const faults = wanted.flatMap(([region, code, stage, amount]) => {
    const units = unitsIn(level, region).filter((unit) => unit.code === code && unit.stage === stage);
    const pair = units.some((one) =>
      units.some((other) => Math.abs(one.x - other.x) + Math.abs(one.y - other.y) === 1),
    );
    return units.length >= amount && pair
      ? []
      : [`${region} needs ${amount} ${code} ${stage}, two of them side by side`];
  });
  const start = ['fog0', 'fog1'].flatMap((region) => level.regions[region]?.positions ?? []);
  const room = start.filter(({ x, y }) => map.isGround(x, y)).length - unitsIn(level, 'fog0', 'fog1').length;
  return room >= 6 ? faults : [...faults, 'The first harvest needs six free cells'];
}

/**
 * Opens the fog blocks one after another. When a block requires a hero, all items of that hero must be on land that
 * opens earlier.
 */
function checkConquest(level: Level): string[] {
  const closed = new Map(Object.entries(FogsConfig).filter(([, { available = true }]) => available));
  const open: string[] = [];
  for (;;) {
    const next = [...closed].find(
      ([, { parentFogId, conditions }]) =>
        (!parentFogId || open.includes(parentFogId)) &&
        (!conditions?.hero || canSummon(conditions.hero, unitsIn(level, ...open))),
    );
    if (!next)
      return [...closed].map(
        ([name, { conditions }]) => `${name} can't be reached: ${conditions?.hero ?? 'its parent'} is missing`,
      );
    open.push(next[0]);
    closed.delete(next[0]);
  }
}

/**
 * The quest for a castle starts as soon as the player sees its scaffold: the island must contain enough building
 * material for it.
 */
function checkCastles({ field }: Level): string[] {
  return field.flatMap(({ code, stage }) => {
    const { stages = 0, collectedStage, moveToNextStageOnUpgrade } = Families[code]?.units[stage]?.upgradable ?? {};
    const parts = field.filter((unit) => unit.code === code && unit.stage === collectedStage).length;
    return moveToNextStageOnUpgrade && parts < stages
      ? [`The castle of ${code} lacks parts: ${parts} of ${stages}`]
      : [];
  });
}

/**
 * Returns true when the hero's items on the map are enough for the whole hero. Three of a stage merge into one of the
 * next.
 */
function canSummon(hero: string, units: FieldRecord[]): boolean {
  const last = getLastStage(hero);
  let merged = 0;
  for (let stage = 0; stage < last; stage++) {
    merged = Math.floor((merged + units.filter((unit) => unit.code === hero && unit.stage === stage).length) / 3);
  }
  return merged > 0;
}

const keyOf = ({ x, y }: Cell) => `${x},${y}`;

const isSea = (map: Map2d, x: number, y: number) => map.layers[LAYER_WATER][y]?.[x] === TILE_WATER;

const isObstacle = ({ code, stage }: FieldRecord) =>
  Families[code]?.type === 'source' && Boolean(Families[code].units[stage]?.mineable);

function unitsIn({ field, regions }: Level, ...names: string[]): FieldRecord[] {
  const cells = new Set(names.flatMap((name) => regions[name]?.positions ?? []).map(keyOf));
  return field.filter((unit) => cells.has(keyOf(unit)));
}
