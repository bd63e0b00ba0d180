import { ReportStream } from '../core/errors/ReportStream';
import { noop } from '../core/noop';
import { read } from '../core/read';
import { quarvel } from '../quarvel';
import { DataLoaderTypes, nameStorageKeys } from './DataLoaderTypes';
import { getCharValues } from './getCharValues';
import type { KeyValueStorage } from './KeyValueStorage';
import { StoredTexts } from './StoredTexts';

export interface SaveOptions {
  /** Store the value as plain text instead of JSON. */
  raw?: boolean;
  /** Key of the list that this record belongs to. A full list drops its oldest record. */
  fifoKey?: string;
  /** Maximum length of that list. */
  limit?: number;
}

export interface LoadOptions {
  /** Return the stored text without parsing it. */
  raw?: boolean;
  /** Read from local storage even when the value is in memory. */
  forceLoad?: boolean;
}

type Change = { value: unknown; options: SaveOptions } | { removedFrom?: string; removed: true };

const SAVE_DELAY = 1000;
/** Pause before a refused save is repeated. A new change is saved earlier. */
const RETRY_DELAY = 10_000;
const FIFO_LIMIT = 10;
/** Number of former players whose records are kept. */
const PLAYERS_LIMIT = 10;
const readRecords = read.table(read.text);
const readEncoded = read.record({ dataCodes: read.text }, 'dataCodes');

/**
 * Reads and writes everything that the game stores on the device. Models load their record in the constructor and save
 * it at each change. All changes of a second are written together: completely, or not at all when the write fails.
 */
class DataLoaderService {
  /** Called after each refused save; it is repeated later. */
  onRefused: () => void = noop;
  /** True once the player was told that nothing can be stored. */
  alerted = false;

  private texts = new StoredTexts(undefined, '');
  private queue = new Map<string, Change>();
  private saveTimeout?: ReturnType<typeof setTimeout>;
  private savedCallbacks: (() => void)[] = [];
  private readonly damagedKeys = new Set<string>();

  /** Opens the storage. The prefix separates games and platforms on one device. */
  init(storage: KeyValueStorage | undefined, prefix: string): void {
    clearTimeout(this.saveTimeout);
    this.queue.clear();
    this.savedCallbacks = [];
    nameStorageKeys(prefix);
    this.texts = new StoredTexts(storage, prefix);
    this.texts.resetClientSession();
    this.texts.readAll();
  }

  get enabled(): boolean {
    return this.texts.enabled;
  }

  /** True when local storage lags behind memory: a write failed, or this tab may no longer write. */
  get corrupted(): boolean {
    return this.texts.refused || this.texts.closed;
  }

  /** Tries whether the storage can be written now. */
  isEnabled(): boolean {
    return this.texts.isWritable();
  }

  save(key: string, value: unknown, options: SaveOptions = {}): void {
    this.enqueue(key, { value, options });
  }

  /** Forgets a record, and its place in the list that it belongs to. */
  remove(key: string, fifoKey?: string): void {
    this.enqueue(key, { removed: true, removedFrom: fifoKey });
  }

  /** The newest value, stored already or not. */
  load<T>(key: string, options: LoadOptions = {}): T | undefined {
    const change = this.queue.get(key);
    if (change) return ('removed' in change ? undefined : readChange(change, options)) as T | undefined;
    const text = this.texts.read(key, { force: options.forceLoad });
    if (text === null) return undefined;
    return (options.raw ? text : this.parse(key, text)) as T | undefined;
  }

  hasKey(key: string): boolean {
    const change = this.queue.get(key);
    return change ? 'value' in change && change.value !== null : this.texts.read(key) !== null;
  }

  /** Returns false for a new player. */
  haveSavedData(): boolean {
    return Boolean(this.load(DataLoaderTypes.ID));
  }

  /** Calls back when everything that was saved so far is in local storage. */
  onSaved(callback: () => void): void {
    if (this.queue.size === 0) callback();
    else this.savedCallbacks.push(callback);
  }

  /** Writes all changes now. Call it before the page reloads or hides. */
  processSaveQueue(): void {
    clearTimeout(this.saveTimeout);
    const queue = this.queue;
    this.queue = new Map();
    for (const [key, change] of queue) {
      if ('removed' in change) this.erase(key, change.removedFrom);
      else this.write(key, change.value, change.options);
    }
    this.texts.store();
    if (this.texts.refused) {
      this.saveIn(RETRY_DELAY);
      this.onRefused();
    }
    const callbacks = this.savedCallbacks;
    this.savedCallbacks = [];
    for (const callback of callbacks) callback();
  }

  /** Claims the storage for this tab. */
  resetClientSession(): void {
    this.texts.resetClientSession();
  }

  /** Returns false when another tab has claimed the storage. */
  checkClientSession(): boolean {
    return this.texts.checkClientSession();
  }

  /**
   * Replaces the records of a player by those of another one, who has logged in. With `keepsFormer` the former player's
   * records come back with their next login, for changes that the server lacks. The page must reload next.
   */
  changePlayer({ from, to, keepsFormer }: { from: string; to: string; keepsFormer: boolean }): void {
    this.processSaveQueue();
    const { ID } = DataLoaderTypes;
    const [list, copyOf] = [`${ID}_players`, (id: string) => `${ID}_player_${id}`];
    const isKept = (key: string) => key.startsWith(`${ID}_player`) || /_editor_episode_|_constant/.test(key);
    const records = this.texts.keys.filter((key) => !isKept(key)).map((key) => [key, this.texts.read(key)] as const);
    const returning = readRecords(this.load(copyOf(to))) ?? {};
    console.log(`Clearing by prefix: ${quarvel.config.prefix}`);
    for (const [key] of records) {
      console.log(`Clearing LOCALSTORAGE:${key}`);
      this.texts.write(key, null);
    }
    for (const [key, text] of Object.entries(returning)) this.texts.write(key, text);
    for (const id of [from, to]) this.erase(copyOf(id), list);
    if (keepsFormer) this.write(copyOf(from), Object.fromEntries(records), { fifoKey: list, limit: PLAYERS_LIMIT });
    this.texts.storeAndClose();
  }

  private enqueue(key: string, change: Change): void {
    if (this.queue.size === 0) this.saveIn(SAVE_DELAY);
    this.queue.set(key, change);
  }

  private saveIn(delay: number): void {
    clearTimeout(this.saveTimeout);
    this.saveTimeout = setTimeout(() => this.processSaveQueue(), delay);
  }

  private write(key: string, value: unknown, options: SaveOptions = {}): void {
    if (options.fifoKey && this.texts.read(key) === null) this.appendToList(options.fifoKey, key, options.limit);
    this.texts.write(key, toText(value, options.raw));
  }

  private erase(key: string, fifoKey?: string): void {
    this.texts.write(key, null);
    if (!fifoKey) return;
    const list = this.readList(fifoKey);
    if (list.includes(key))
      this.write(
        fifoKey,
        list.filter((other) => other !== key),
      );
  }

  private appendToList(fifoKey: string, key: string, limit = FIFO_LIMIT): void {
    const list = this.readList(fifoKey);
    while (list.length >= (limit || FIFO_LIMIT)) this.texts.write(list.shift()!, null);
    this.write(fifoKey, [...list, key]);
  }

  private readList(fifoKey: string): string[] {
    const list = this.load(fifoKey);
    return Array.isArray(list) ? list : [];
  }

  /** Returns undefined for a damaged record, so that the game can start with all the others. */
  private parse(key: string, text: string): unknown {
    try {
      const record = JSON.parse(text);
      const encoded = readEncoded(record);
      if (!encoded) return record;
      // One call for all characters would have too many arguments for a large record.
      const letters = getCharValues({ str: encoded.dataCodes }).map((code) => String.fromCharCode(code));
      return JSON.parse(letters.join(''));
    } catch {
      if (!this.damagedKeys.has(key)) ReportStream.send('Damaged record', `${key}, ${text.length} characters`);
      this.damagedKeys.add(key);
      return undefined;
    }
  }
}

function toText(value: unknown, raw = false): string {
  return raw ? String(value) : JSON.stringify(value ?? null);
}

function readChange({ value, options }: { value: unknown; options: SaveOptions }, { raw }: LoadOptions): unknown {
  return raw || options.raw ? toText(value, options.raw) : value;
}

export const DataLoader = new DataLoaderService();
