import type { KeyValueStorage } from '../KeyValueStorage';

/** An in-memory `localStorage` that can be full. */
export class FakeStorage implements KeyValueStorage {
  /** Returns false to refuse a text. */
  takes: (key: string, text: string) => boolean = () => true;
  /** Called after every change. */
  onChange: () => void = () => {};
  writes = 0;

  /** Like in a browser, `Object.keys` must list the texts and nothing else. */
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
