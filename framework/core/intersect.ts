/** Returns the items of `list` that `other` holds too, compared as strings. */
export function intersect<T>(list: readonly T[], other: readonly T[]): T[] {
  const texts = new Set(other.map(String));
  return list.filter((item) => texts.has(String(item)));
}
