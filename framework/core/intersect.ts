/** What of a list is in the other too, compared by the text of the items. */
export function intersect<T>(list: readonly T[], other: readonly T[]): T[] {
  const texts = new Set(other.map(String));
  return list.filter((item) => texts.has(String(item)));
}
