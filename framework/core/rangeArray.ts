/** Returns the whole numbers from `first` to `last`, both included. */
export function rangeArray(first: number, last: number): number[] {
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);
}
