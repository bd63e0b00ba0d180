import { Random } from './Random';

/** Shuffles a list in place; the same seed gives the same order. */
export function shuffle<T>(list: T[]): T[] {
  for (let i = 0; i < list.length; i++) {
    const other = Random.random(list.length);
    [list[i], list[other]] = [list[other]!, list[i]!];
  }
  return list;
}
