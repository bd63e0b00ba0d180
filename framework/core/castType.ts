/** Converts a string of digits to a number; returns any other value unchanged. */
export function castType(value: unknown): unknown {
  return typeof value === 'string' && /^\d+$/.test(value) ? Number.parseInt(value, 10) : value;
}
