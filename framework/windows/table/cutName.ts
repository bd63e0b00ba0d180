/** A name in a row: a long one ends after a whole word, as far as it has one. */
export function cutName(name: string, length: number): string {
  const trimmed = name.trimStart();
  if (trimmed.length <= length) return trimmed;
  const end = trimmed.lastIndexOf(' ', length);
  return trimmed.slice(0, end > 0 ? end : length);
}
