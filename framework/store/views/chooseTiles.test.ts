import { expect, test } from 'vitest';
import { chooseTiles } from './chooseTiles';
import { inOneRow, tilePlans } from './TilePlan';

interface FakeTile {
  isSmall(): boolean;
  tileModel: { getItemId(): string };
}

const tile = (key: string, isSmall = false): FakeTile => ({
  isSmall: () => isSmall,
  tileModel: { getItemId: () => key },
});
const keysOf = (tiles: FakeTile[]) => tiles.map(({ tileModel }) => tileModel.getItemId()).join(' ');
const { compact } = tilePlans.lying;

test('chooses the plan with as many places as there are large tiles, and throws without one', () => {
  const plans = [1, 2, 3, 4, 5].map(inOneRow);
  const { plan, large, small } = chooseTiles(
    ['a', 'b', 'c', 'd', 'e'].map((key) => tile(key)),
    plans,
  );
  expect([plan.largeInRow, plan.smallTiles, keysOf(large), small]).toEqual([5, 0, 'a b c d e', []]);
  expect(() => chooseTiles([tile('a')], compact.slice(0, 1))).toThrow();
});

test('optional tiles are dropped when space is short, and the "more" tile is added', () => {
  const large = ['sweet', 'jam', 'tasty', 'honey'].map((key) => tile(key));
  const small = ['500', '1800', '3800', '6000', '25000'].map((key) => tile(key, true));
  const optional = ['25000', 'honey', '6000', 'tasty', '3800'];
  const chosen = chooseTiles([...large, ...small], compact, { optional, more: tile('more', true) });
  expect([keysOf(chosen.large), keysOf(chosen.small)]).toEqual(['sweet jam', '500 1800 3800 more']);
});
