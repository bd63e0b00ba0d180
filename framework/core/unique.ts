/** Returns a copy of the list without duplicates. */
export function unique<T>(list: readonly T[]): T[] {
  return [...new Set(list)];
}
