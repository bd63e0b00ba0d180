import type { KeyValueStorage } from '../KeyValueStorage';

/** A browser's storage with the faults that players' browsers have. */
export class FakeStorage implements KeyValueStorage {
  /** Refuses every write, as when it is full or forbidden. */
  isFull = false;
  writes = 0;

  /** The texts are fields of the storage, as in a browser: those that `Object.keys` lists. */
  constructor(texts: Record<string, string> = {}) {
    for (const name of ['isFull', 'writes']) Object.defineProperty(this, name, { enumerable: false });
    Object.assign(this, texts);
  }

  get texts(): Record<string, string> {
    return { ...this } as unknown as Record<string, string>;
  }

  getItem(key: string): string | null {
    return this.texts[key] ?? null;
  }

  setItem(key: string, text: string): void {
    if (this.isFull) throw new Error('QuotaExceededError');
    this.writes++;
    Object.assign(this, { [key]: text });
  }

  removeItem(key: string): void {
    delete (this as unknown as Record<string, string>)[key];
  }

  clear(): void {
    for (const key of Object.keys(this)) this.removeItem(key);
  }
}
