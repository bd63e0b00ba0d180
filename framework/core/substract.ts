/** Returns the items of `list` that aren't in `other`, compared as strings or by the string of `keyOf`. */
export function substract<T>(list: readonly T[] = [], other: readonly T[] = [], keyOf?: (item: T) => unknown): T[] {
  const textOf = (item: T) => String(keyOf ? keyOf(item) : item);
  const texts = new Set(other.map(textOf));
  return list.filter((item) => !texts.has(textOf(item)));
}
