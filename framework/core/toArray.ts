/** A list stays as it is, a single value becomes a list of one. */
export function toArray<T>(value: T | readonly T[]): T[] {
  return Array.isArray(value) ? value : [value as T];
}
