import { overrideStyles } from './overrideStyles';
import type { StylePatch } from './styles';

const completed = new WeakSet<object>();

/**
 * Completes the few values that one window or widget has of its own with all others of the common table.
 * The record becomes the complete table; asked again, it is answered as it is.
 */
export function extendStyles<T extends object, P extends StylePatch<T>>(base: T, patch: P): T & P {
  if (!completed.has(patch)) {
    completed.add(Object.assign(patch, overrideStyles(base, patch, { copy: true })));
  }
  return patch as T & P;
}
