import { quarvel } from '../quarvel';

let callbacks: (() => void)[] = [];

/** Calls back when all services stand, or at once when they already do: so an early service reaches a later one. */
export function whenAllInitialized(callback: () => void): void {
  if (quarvel.allInitialized) callback();
  else callbacks.push(callback);
}

/** The start says once that it is over. */
export function afterAllLoadingFinish(): void {
  quarvel.allInitialized = true;
  const waiting = callbacks;
  callbacks = [];
  for (const callback of waiting) callback();
}
