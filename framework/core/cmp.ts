/** True when both values have the same JSON text, in which the order of the keys counts. */
export const cmp = (a: unknown, b: unknown): boolean => JSON.stringify(a) === JSON.stringify(b);
