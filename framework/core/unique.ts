/** A list without its repetitions. */
export function unique<T>(list: readonly T[]): T[] {
  return [...new Set(list)];
}
