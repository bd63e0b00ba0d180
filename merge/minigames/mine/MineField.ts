import { Random } from '../../../framework/core/Random';

export type PrizeKind = 'energy' | 'coins' | 'gold';
/** Content of a rock. */
export type Content = 'bomb' | 'empty' | PrizeKind;

export interface Place {
  col: number;
  row: number;
}

export const WIDTH = 8;
export const HEIGHT = 7;
export const BOMBS = 11;

/** Rocks of each content. */
const CONTENTS: readonly [Content, number][] = [
  ['bomb', BOMBS],
  ['energy', 14],
  ['coins', 16],
  ['gold', 2],
];

export const isInside = ({ col, row }: Place): boolean => col >= 0 && col < WIDTH && row >= 0 && row < HEIGHT;

/** Returns up to eight neighbours. */
export const listNeighbours = ({ col, row }: Place): Place[] =>
  [-1, 0, 1]
    .flatMap((down) => [-1, 0, 1].map((aside) => ({ col: col + aside, row: row + down })))
    .filter((place) => isInside(place) && (place.col !== col || place.row !== row));

/** Draws a field, row by row. The first rock that the player opens and its neighbours are empty. */
export function drawField(first: Place): Content[][] {
  const isSafe = (col: number, row: number) => Math.abs(col - first.col) <= 1 && Math.abs(row - first.row) <= 1;
  const safe = 1 + listNeighbours(first).length;
  const items = CONTENTS.flatMap(([kind, amount]) => Array<Content>(amount).fill(kind));
  while (items.length < WIDTH * HEIGHT - safe) items.push('empty');
  Random.randomSeed();
  const shuffled = Random.shuffle(items);
  return Array.from({ length: HEIGHT }, (_, row) =>
    Array.from({ length: WIDTH }, (_, col) => (isSafe(col, row) ? 'empty' : shuffled.pop()!)),
  );
}
