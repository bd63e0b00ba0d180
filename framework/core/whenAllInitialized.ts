import { quarvel } from '../quarvel';

let callbacks: (() => void)[] = [];

/**
 * Calls back when all services exist, or at once when they already do. Use it in a constructor to reach a service that
 * is created later.
 */
export function whenAllInitialized(callback: () => void): void {
  if (quarvel.allInitialized) callback();
  else callbacks.push(callback);
}

/** Called once, at the end of the start. */
export function afterAllLoadingFinish(): void {
  quarvel.allInitialized = true;
  const waiting = callbacks;
  callbacks = [];
  for (const callback of waiting) callback();
}
