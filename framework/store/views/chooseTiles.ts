import { throwAsync } from '../../core/errors/throwAsync';
import { TilePlan } from './TilePlan';

/** Minimal tile interface, so that tests need no views. */
interface Candidate {
  isSmall(): boolean;
  readonly tileModel: { getItemId(): string | undefined };
}

export interface ChosenTiles<T> {
  plan: TilePlan;
  large: T[];
  small: T[];
}

/**
 * Finds the layout for a shop's tiles. When no plan has room for all, optional tiles are dropped in the order of
 * `optional`, and the "more" tile, which opens the whole shop, is added.
 */
export function chooseTiles<T extends Candidate>(
  tiles: readonly T[],
  plans: readonly (readonly string[])[],
  { optional = [], more }: { optional?: readonly string[]; more?: T } = {},
): ChosenTiles<T> {
  const large = tiles.filter((tile) => !tile.isSmall());
  const small = tiles.filter((tile) => tile.isSmall());
  const total = large.length;
  const find = () => plans.map((rows) => new TilePlan(rows)).find(({ largeTiles }) => largeTiles === large.length);
  let plan = find();
  while (!plan && dropOptional(large, optional)) plan = find();
  if (!plan) throw new Error('select layout error - large tiles');
  if (large.length < total && more) small.push(more);
  const { smallTiles } = plan;
  for (const key of optional) if (small.length > smallTiles) dropOptional(small, [key]);
  if (small.length > smallTiles) throwAsync('select layout error - small tiles');
  return { plan, large, small: small.slice(0, smallTiles) };
}

/** Removes one tile: the one whose key comes first in `keys`. Returns false when no tile has such a key. */
function dropOptional<T extends Candidate>(tiles: T[], keys: readonly string[]): boolean {
  for (const key of keys) {
    const place = tiles.findIndex(({ tileModel }) => tileModel.getItemId() === key);
    if (place < 0) continue;
    tiles.splice(place, 1);
    return true;
  }
  return false;
}
