/** A storage for texts: the browser's local storage or that of the phone app. */
export interface KeyValueStorage {
  getItem(key: string): string | null | undefined;
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
  /** Returns all texts. Only exists when the storage belongs to this game alone. */
  getData?(): Record<string, string>;
}
