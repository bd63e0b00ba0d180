/** Shortens a name, if possible after a whole word. */
export function cutName(name: string, length: number): string {
  const trimmed = name.trimStart();
  if (trimmed.length <= length) return trimmed;
  const end = trimmed.lastIndexOf(' ', length);
  return trimmed.slice(0, end > 0 ? end : length);
}
