import { throwAsync } from '../../core/errors/throwAsync';
import { TilePlan } from './TilePlan';

/** What the choice asks of a tile. */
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
 * Finds the plan for the tiles of a shop. Where none has room for all, optional ones stay away, in the order in which
 * they are listed, and the tile that leads to the whole shop comes in.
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
  if (!plan) throw new Error(`No plan for ${total} large tiles`);
  if (large.length < total && more) small.push(more);
  const { smallTiles } = plan;
  for (const key of optional) if (small.length > smallTiles) dropOptional(small, [key]);
  if (small.length > smallTiles) throwAsync(`No room for ${small.length - smallTiles} small tiles`);
  return { plan, large, small: small.slice(0, smallTiles) };
}

/** Takes out the first tile that has the first key which any of them has. */
function dropOptional<T extends Candidate>(tiles: T[], keys: readonly string[]): boolean {
  for (const key of keys) {
    const place = tiles.findIndex(({ tileModel }) => tileModel.getItemId() === key);
    if (place < 0) continue;
    tiles.splice(place, 1);
    return true;
  }
  return false;
}
