/** Returns a list as it is, and a single value as a list of one. */
export function toArray<T>(value: T | readonly T[]): T[] {
  return Array.isArray(value) ? value : [value as T];
}
