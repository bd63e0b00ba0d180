/** True for a number, and for a text that consists of digits. */
export const isNumber = (value: unknown): boolean =>
  typeof value === 'string' ? /^\d+$/.test(value) : typeof value === 'number' && !Number.isNaN(value);
