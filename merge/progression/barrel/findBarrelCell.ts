import type { Cell } from '../../model/Cell';
import { Iso } from '../../model/Iso';
import type { Map2d } from '../../model/Map2d';
import { LAYER_WATER, TILE_WATER } from '../../model/mapLayers';

const AROUND = Object.values(Iso);

/**
 * Returns the cell on which a new barrel floats: the usual one, or the nearest open water in reach when controls cover
 * the usual one or it is off the screen.
 */
export function findBarrelCell(map: Map2d, usual: Cell): Cell {
  // The barrel's bubble floats over the cell above.
  const isInReach = ({ x, y }: Cell) =>
    map.isInReach([
      { x, y },
      { x: x + Iso.UP_ABOVE.x, y: y + Iso.UP_ABOVE.y },
    ]);
  if (isInReach(usual)) return usual;
  const decorated = new Set(map.decorators.map(({ x, y }) => x + y * map.width));
  const isOpenWater = ({ x, y }: Cell) =>
    AROUND.every((side) => {
      const next = { x: x + side.x, y: y + side.y };
      return map.layers[LAYER_WATER][next.y]?.[next.x] === TILE_WATER && !decorated.has(next.x + next.y * map.width);
    });
  const distanceTo = ({ x, y }: Cell) => Math.hypot(x - usual.x, y - usual.y);
  const cells = map.layers[LAYER_WATER].flatMap((row, y) => row.map((_, x) => ({ x, y })));
  return (
    cells
      .filter((cell) => map.isScreenCell(cell.x, cell.y) && isOpenWater(cell))
      .sort((a, b) => distanceTo(a) - distanceTo(b))
      .find(isInReach) ?? usual
  );
}
