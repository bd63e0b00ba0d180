import { expect, test } from 'vitest';
import type { Cell } from '../../model/Cell';
import { Map2d } from '../../model/Map2d';
import { findBarrelCell } from './findBarrelCell';

const usual = { x: 1, y: 2 };
const everywhere = () => true;
const onTheRight = (cells: readonly Cell[]) => cells.every(({ x }) => x > 2);

test.each([
  { place: 'its usual cell when the player can reach it', isClear: everywhere, cell: usual },
  { place: 'the nearest open water in reach when controls cover it', isClear: onTheRight, cell: { x: 5, y: 3 } },
  { place: 'its usual cell when all water is covered', isClear: () => false, cell: usual },
])('a barrel floats on $place', ({ isClear, cell }) => {
  const map = new Map2d(['000000000', '000000000', '000100000', '000000000', '000000000'], {
    waterBorder: 99,
    decorators: [{ code: 'decorator_duck', x: 6, y: 1 }],
  });
  map.isScreenCell = everywhere;
  map.isClear = isClear;
  expect(findBarrelCell(map, usual)).toEqual(cell);
});
