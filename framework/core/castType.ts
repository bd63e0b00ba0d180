/** Turns a text made of digits into its number; whatever else comes goes out unchanged. */
export function castType(value: unknown): unknown {
  return typeof value === 'string' && /^\d+$/.test(value) ? Number.parseInt(value, 10) : value;
}
