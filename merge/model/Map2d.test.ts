import { beforeEach, expect, test } from 'vitest';
import { Random } from '../../framework/core/Random';
import type { FogTile } from '../progression/fog/FogTile';
import { Game } from './Game';
import { Map2d } from './Map2d';
import { LAYER_FOG, LAYER_UNITS, TILE_GROW } from './mapLayers';
import type { Unit } from './Unit';

/** Creates a unit with the members that the map needs. */
const stand = (map: Map2d, code: string, x: number, y: number): Unit => {
  const unit = {
    code,
    stage: 0,
    x,
    y,
    getData: () => ({}),
    isMergeable: (other: { code: string }) => other.code === code,
  } as unknown as Unit;
  map.add(LAYER_UNITS, x, y, unit);
  return unit;
};
const meadow = (size: number) =>
  new Map2d(
    Array.from({ length: size }, () => '1'.repeat(size)),
    { waterBorder: 99 },
  );

beforeEach(() => {
  Game.currentGame = undefined;
  Random.seed('map');
});

test('lower grass at the edge of the upper plateau becomes a slope', () => {
  const map = new Map2d(['11111', '11211', '11111', '11111'], { waterBorder: 99 });
  const slopes = [0, 1, 2, 3].flatMap((y) =>
    [0, 1, 2, 3, 4].flatMap((x) => (map.layers[2]![y]![x] === TILE_GROW ? [`${x}_${y}`] : [])),
  );
  expect(slopes.sort()).toEqual(['1_1', '1_2', '2_2']);
  expect([map.isGround(1, 1), map.isGround(2, 1), map.isGround(9, 9)]).toEqual([false, true, false]);
});

test("corners outside the camera's range stay empty", () => {
  const rows = Array.from({ length: 80 }, () => '1'.repeat(80));
  const map = new Map2d(rows, { visibleBox: { height: 0.48, cutLeft: 0.31, cutRight: 0.29 } });
  expect(map.layers[2].flat().filter((value) => value !== undefined)).toHaveLength(3894);
});

test('a merge group contains connected units, nearest first, and ends at fog', () => {
  const map = meadow(5);
  for (const [x, y] of [
    [1, 1],
    [2, 1],
    [3, 1],
    [1, 2],
    [3, 3],
  ] as const)
    stand(map, 'wheat', x, y);
  stand(map, 'apple', 0, 1);
  const wheat = map.getUnit(1, 1) as Unit;
  const group = () => map.bfs(1, 1, wheat).map(({ x, y }) => `${x}_${y}`);
  expect(group()).toEqual(['1_1', '1_2', '2_1', '3_1']);
  map.add(LAYER_FOG, 2, 1, {} as FogTile);
  expect(group()).toEqual(['1_1', '1_2']);
});

test('a new unit goes beside an equal one on the screen, otherwise to the nearest free cell', () => {
  const map = meadow(12);
  const wheat = stand(map, 'wheat', 6, 2);
  expect(map.findEmptySlot(6, 6, wheat)).toEqual({ x: 6, y: 6 });
  map.setScreenRect({ x: -20, y: 6, width: 60, height: 60 });
  const slot = map.findEmptySlot(6, 6, wheat);
  expect(Math.abs(slot!.x - 6) + Math.abs(slot!.y - 2)).toBe(1);
  expect(map.findEmptySlot(6, 6, wheat, { radius: 1 })).toEqual({ x: 6, y: 6 });
  expect(map.findEmptySlot(6, 6, undefined, {}, [{ x: 6, y: 6 }])).not.toEqual({ x: 6, y: 6 });
});

test('every search for a free cell takes four random numbers, also without a result', () => {
  const map = new Map2d(['00', '00'], { waterBorder: 99 });
  const statesAfter = (search: () => void) => {
    Random.seed(1);
    search();
    return Random.state;
  };
  const four = statesAfter(() => Random.shuffle([1, 2, 3, 4]));
  expect(statesAfter(() => expect(map.findEmptySlot(0, 0)).toBeUndefined())).toBe(four);
});

test('a path leads around units and keeps its direction where possible', () => {
  const map = meadow(4);
  stand(map, 'wheat', 1, 0);
  stand(map, 'wheat', 1, 1);
  const path = map.findPath({ x: 0, y: 0 }, { x: 2, y: 0 });
  expect(path).toHaveLength(7);
  expect(map.findPath({ x: 0, y: 0 }, { x: 1, y: 1 })).toBeUndefined();
  expect(map.findPath({ x: 3, y: 3 }, { x: 3, y: 3 })).toEqual([{ x: 3, y: 3 }]);
});
