import { Random } from './Random';

/** Shuffles the list itself, with the shared seed. `Random.shuffle` returns a shuffled copy instead. */
export function shuffle<T>(list: T[]): T[] {
  for (let i = 0; i < list.length; i++) {
    const other = Random.random(list.length);
    [list[i], list[other]] = [list[other]!, list[i]!];
  }
  return list;
}
