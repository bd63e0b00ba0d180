/** What of a list is not in the other, compared by the text of the items or of a key of theirs. */
export function substract<T>(list: readonly T[] = [], other: readonly T[] = [], keyOf?: (item: T) => unknown): T[] {
  const textOf = (item: T) => String(keyOf ? keyOf(item) : item);
  const texts = new Set(other.map(textOf));
  return list.filter((item) => !texts.has(textOf(item)));
}
