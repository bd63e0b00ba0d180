/** Where the platform keeps texts: the page's local storage, or the phone's own store. */
export interface KeyValueStorage {
  getItem(key: string): string | null | undefined;
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
  /** All texts at once: only a store that belongs to this game alone offers it. */
  getData?(): Record<string, string>;
}
