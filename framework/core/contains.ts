import { toArray } from './toArray';

/** Whether every item of `part`, one or many, is in the list; items can be compared by a key of theirs. */
export function contains<T>(list: T | readonly T[], part?: T | readonly T[], keyOf?: (item: T) => unknown): boolean {
  const key = keyOf ?? ((item: T) => item);
  const keys = toArray(list).map(key);
  return toArray(part ?? []).every((item) => keys.includes(key(item as T)));
}
