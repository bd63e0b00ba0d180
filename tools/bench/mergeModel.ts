import { composeLevel } from '../../content/island/composeLevel';
import type { IslandContent } from '../../merge/model/IslandContent';
import { handClock } from '../../merge/model/testing/handClock';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import type { UnitRecord } from '../../merge/model/UnitRecord';
import { silently } from '../silently';
import { median } from './support/median';

const ROUNDS = 2000;
const LOADS = 10;

/**
 * Measures loading and merging on the island and on one four times as large. A merge must take the same time on both;
 * loading may take four times as long.
 */
export function run(): void {
  const island = composeLevel();
  for (const [name, level] of [
    ['island', island],
    ['four islands', quadruple(island)],
  ] as const) {
    const world = new TestWorld({ level, units: fill(level) });
    const { loadTime, mergeTime } = silently(() => ({
      loadTime: measureLoading(world),
      mergeTime: measureMerging(world),
    }));
    const units = world.game.map.listUnits().length;
    world.game.stop();
    console.log(
      `${name.padEnd(12)} ${units} units: loaded in ${loadTime.toFixed(1)} ms, ` +
        `${Math.round(1000 / mergeTime)} merges per second (${mergeTime.toFixed(3)} ms each)`,
    );
  }
  handClock.release();
}

/** Returns the median: the first runs are slower, before the code is optimised. */
function measureLoading(world: TestWorld): number {
  const times = Array.from({ length: LOADS }, () => {
    if (world.game) world.stop();
    const start = performance.now();
    world.load();
    return performance.now() - start;
  });
  return median(times);
}

/** Merges three equal units again and again in the same place, with all effects of a merge. */
function measureMerging(world: TestWorld): number {
  const { game } = world;
  game.counter.trigger();
  world.wait(5000);
  const cells = findRow(world);
  let time = 0;
  for (let round = 0; round < ROUNDS; round++) {
    for (const cell of cells) {
      game.map.getUnit(cell.x, cell.y)?.remove();
      game.place({ code: 'wheat', stage: 0 }, cell);
    }
    const start = performance.now();
    world.drag(cells[2]!.x, cells[2]!.y, cells[0]!.x, cells[0]!.y);
    world.wait(1200);
    time += performance.now() - start;
  }
  return time / ROUNDS;
}

/** Returns three neighbouring cells whose units can be replaced. */
function findRow({ game }: TestWorld) {
  const isFree = (x: number, y: number) => game.map.isGround(x, y) && !game.map.getUnitWithHead(x, y)?.isMultiCell();
  const start = game.map.listAvailableGrounds().find(({ x, y }) => [0, 1, 2].every((step) => isFree(x + step, y)));
  if (!start) throw new Error('No room to merge');
  return [0, 1, 2].map((step) => ({ x: start.x + step, y: start.y }));
}

/** Returns an island with a unit in every free cell. */
function fill({ field, map }: IslandContent): Record<string, UnitRecord> {
  const units: Record<string, UnitRecord> = {};
  map.forEach((row, y) => {
    [...row].forEach((ground, x) => {
      if (ground !== '0' && (x + y) % 3) units[`${x}_${y}`] = { code: 'apple', stage: 0 };
    });
  });
  for (const { x, y, code, stage } of field) if (code !== 'decorator') units[`${x}_${y}`] = { code, stage };
  return units;
}

/** Returns an island made of four copies of this one. */
function quadruple({ map, terrains, field, ...level }: IslandContent): IslandContent {
  const double = (rows: string[]) => [...rows, ...rows].map((row) => row + row);
  const [height, width] = [map.length, map[0]!.length];
  const offsets: [number, number][] = [
    [0, 0],
    [width, 0],
    [0, height],
    [width, height],
  ];
  return {
    ...level,
    visibleBox: { width: 1, height: 1 },
    map: double(map),
    terrains: double(terrains),
    field: offsets.flatMap(([dx, dy]) => field.map((unit) => ({ ...unit, x: unit.x + dx, y: unit.y + dy }))),
  };
}
