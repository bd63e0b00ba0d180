/** Shortens a name, if possible after a whole word. */
export function cutName(name: string, length: number): string {
  const trimmed = name.trimStart();
  if (trimmed.length <= length) return trimmed;
  const end = trimmed.lastIndexOf(' ', length);
  if (end > 0) return trimmed.slice(0, end);
  // Removes the half of an emoji that was cut in two.
  return trimmed.slice(0, length).replace(/[\ud800-\udbff]$/, '');
}
