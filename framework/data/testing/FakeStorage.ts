import type { KeyValueStorage } from '../KeyValueStorage';

/** A browser's storage with the faults that players' browsers have. */
export class FakeStorage implements KeyValueStorage {
  /** Whether there is room for this text. */
  takes: (key: string, text: string) => boolean = () => true;
  /** Hears of every single change. */
  onChange: () => void = () => {};
  writes = 0;

  /** The texts are fields of the storage, as in a browser: those that `Object.keys` lists. */
  constructor(texts: Record<string, string> = {}) {
    for (const name of ['takes', 'onChange', 'writes']) Object.defineProperty(this, name, { enumerable: false });
    Object.assign(this, texts);
  }

  get texts(): Record<string, string> {
    return { ...this } as unknown as Record<string, string>;
  }

  getItem(key: string): string | null {
    return this.texts[key] ?? null;
  }

  setItem(key: string, text: string): void {
    if (!this.takes(key, text)) throw new Error('QuotaExceededError');
    this.writes++;
    Object.assign(this, { [key]: text });
    this.onChange();
  }

  removeItem(key: string): void {
    delete (this as unknown as Record<string, string>)[key];
    this.onChange();
  }

  clear(): void {
    for (const key of Object.keys(this)) this.removeItem(key);
  }
}
