import { Color } from './styles/Color';

/**
 * Merges a record into another one, in place. Lists and colours are replaced as a whole. Unlike `overrideStyles`, fonts
 * are merged key by key.
 */
export function override<T extends object, P extends object>(target: T, patch: P): T & P {
  const record = target as Record<string, unknown>;
  for (const [key, change] of Object.entries(patch)) {
    const value = record[key];
    if (value instanceof Color) console.log('Override color: ', key);
    if (canMerge(value) && canMerge(change)) override(value, change);
    else record[key] = change;
  }
  return target as T & P;
}

const canMerge = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Color);
