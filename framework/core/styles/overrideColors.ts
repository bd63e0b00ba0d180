import { Color } from './Color';
import { isRecord, type StyleRecord } from './styles';

/** Changes colours in place, so that all fonts and decorations that use them change too. */
export function overrideColors<T extends object>(base: T, patch: object): T {
  const table = base as StyleRecord;
  for (const [key, change] of Object.entries(patch)) {
    const value = table[key];
    if (value instanceof Color && change instanceof Color) value.set(change);
    else if (isRecord(value) && isRecord(change)) overrideColors(value, change);
    else table[key] = change;
  }
  return base;
}
