import { clone } from './clone';
import { isRecord, isWhole, type StylePatch, type StyleRecord } from './styles';

/**
 * Applies changes to a style table, in place or (with `copy`) to a copy. Records are merged key by key; colours, fonts
 * and lists are replaced as a whole.
 */
export function overrideStyles<T extends object, P extends object = StylePatch<T>>(
  base: T,
  patch: P,
  { copy = false } = {},
): T & P {
  if (!base || !patch) console.log('overrideStyles', base, patch);
  const table = (copy ? clone(base, true) : base) as StyleRecord;
  for (const [key, change] of Object.entries(patch)) {
    const value = table[key];
    const canMerge = isRecord(value) && isRecord(change) && !isWhole(value);
    if (canMerge && !Array.isArray(value) && !Array.isArray(change)) overrideStyles(value, change);
    else table[key] = change;
  }
  return table as T & P;
}
