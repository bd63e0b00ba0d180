/** Returns the index of a name. A missing name throws, because the file can't be used. */
export function placeOf(names: readonly string[], name: string, kind: string): number {
  const place = names.indexOf(name);
  if (place < 0) throw new Error(`unknown ${kind} "${name}"`);
  return place;
}
