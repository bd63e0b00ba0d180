import { overrideStyles } from './overrideStyles';

const completed = new WeakSet<object>();

/** Adds the values that a style table lacks from `base`, in place and only once. */
export function extendStyles<T extends object, P extends object>(base: T, patch: P): T & P {
  if (!completed.has(patch)) Object.assign(patch, overrideStyles(base, patch, { copy: true }));
  completed.add(patch);
  return patch as T & P;
}
