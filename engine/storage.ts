/** Persistent strings. Throws the browser's error when local storage isn't available. */
export const storage = {
  get: (key: string): string | null => localStorage.getItem(key),
  set: (key: string, text: string): void => localStorage.setItem(key, text),
  remove: (key: string): void => localStorage.removeItem(key),
  clear: (): void => localStorage.clear(),
  keys: (): string[] => Array.from({ length: localStorage.length }, (_, i) => localStorage.key(i)!),
};
