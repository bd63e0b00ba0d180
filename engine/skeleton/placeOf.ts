/** Where a name stands in a list; a name that isn't there makes the file useless. */
export function placeOf(names: readonly string[], name: string, kind: string): number {
  const place = names.indexOf(name);
  if (place < 0) throw new Error(`it speaks of a ${kind} "${name}" that it doesn't have`);
  return place;
}
