import { overrideStyles } from './overrideStyles';
import type { StylePatch } from './styles';

const completed = new WeakSet<object>();

/**
 * Completes a component's own values with those of a shared table, in place. A second call returns the completed table
 * as it is.
 */
export function extendStyles<T extends object, P extends StylePatch<T>>(base: T, patch: P): T & P {
  if (!completed.has(patch)) {
    completed.add(Object.assign(patch, overrideStyles(base, patch, { copy: true })));
  }
  return patch as T & P;
}
