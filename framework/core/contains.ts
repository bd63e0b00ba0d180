import { toArray } from './toArray';

/**
 * Returns true when the list holds every item of `part`, a single item or a list. `keyOf` says by which value items are
 * compared.
 */
export function contains<T>(list: T | readonly T[], part?: T | readonly T[], keyOf?: (item: T) => unknown): boolean {
  const key = keyOf ?? ((item: T) => item);
  const keys = toArray(list).map(key);
  return toArray(part ?? []).every((item) => keys.includes(key(item as T)));
}
