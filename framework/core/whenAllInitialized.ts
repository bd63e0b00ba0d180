let isInitialized = false;
let callbacks: (() => void)[] = [];

/** Calls back when all services stand, or at once when they already do: so an early service reaches a later one. */
export function whenAllInitialized(callback: () => void): void {
  if (isInitialized) callback();
  else callbacks.push(callback);
}

/** Whether the start is over. */
export function allInitialized(): boolean {
  return isInitialized;
}

/** The start says once that it is over. */
export function afterAllLoadingFinish(): void {
  isInitialized = true;
  const waiting = callbacks;
  callbacks = [];
  for (const callback of waiting) callback();
}
