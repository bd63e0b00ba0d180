import { ReportStream } from '../core/errors/ReportStream';
import { type Source, sources } from '../core/platform/sources';
import { accumulate } from '../core/time/accumulate';
import { quarvel } from '../quarvel';
import { DataLoaderTypes } from './DataLoaderTypes';
import { Journal, type TextChanges } from './Journal';
import type { KeyValueStorage } from './KeyValueStorage';

/** Longer texts are stored too, but reported. */
const VALUE_LENGTH_LIMIT = 10_000_000;

/**
 * The game's stored texts, with a copy in memory. Local storage may be forbidden, full, wiped while the game runs, or
 * claimed by another tab. The game then continues with the copy in memory, and local storage keeps its last complete
 * state until a write succeeds.
 */
export class StoredTexts {
  /** False until this tab could claim the storage. */
  enabled = true;
  /** True after the storage refused the latest changes. */
  refused = false;
  /** True when this page may not write any more: another tab owns the storage, or it was wiped for a new start. */
  closed = false;
  /** Random id of the tab that owns the storage. Undefined in the phone app, which has only one tab. */
  CLIENT_SESSION?: string;

  /** Known texts by key; null for a key that isn't stored. */
  private texts: TextChanges = {};
  /** True when `texts` holds all stored keys. */
  private knowsAll = false;
  /** Changes that local storage doesn't have yet. */
  private unsaved: TextChanges = {};
  private readonly journal?: Journal;

  constructor(
    private readonly storage: KeyValueStorage | undefined,
    private readonly prefix: string,
  ) {
    if (storage) this.journal = new Journal(storage, this.journalKey);
  }

  /** Reads all texts of this game at once. */
  readAll(): void {
    if (!this.storage) {
      this.reportUnreadable('no window.localStorage');
      return;
    }
    try {
      const all = this.storage.getData?.();
      if (all) {
        this.texts = { ...all };
        console.log('DataLoader.getData read single batch');
      } else
        for (const key of Object.keys(this.storage))
          if (this.owns(key)) this.texts[key] = this.storage.getItem(key) ?? null;
      Object.assign(this.texts, this.journal!.restore());
      // These two belong to the current run, not to the saved game.
      for (const key of [DataLoaderTypes.CLIENT_SESSION, this.journalKey]) delete this.texts[key];
      this.knowsAll = true;
    } catch (error) {
      const message = error instanceof Error ? error.message : '';
      this.reportUnreadable(`exception read all data, readed keys - ${this.keys.length}, e.message - ${message}`);
    }
  }

  /** The phone app's storage can always be written. */
  isWritable(): boolean {
    const { storage } = this;
    if (storage?.getData) return true;
    try {
      storage!.setItem('test', 'testValue');
      const isStored = storage!.getItem('test') === 'testValue';
      storage!.removeItem('test');
      return isStored;
    } catch {
      return false;
    }
  }

  /** With `force`, reads local storage again unless the copy in memory is newer. */
  read(key: string, { force = false } = {}): string | null {
    const isAbsent = this.knowsAll && !(key in this.texts) && key.startsWith(this.prefix);
    const known = isAbsent ? null : this.texts[key];
    const isNewest = this.closed || key in this.unsaved;
    if (known !== undefined && (isNewest || !force)) return known;
    const text = (this.enabled ? this.journal?.read(key) : null) ?? null;
    // When the text has vanished from local storage, the copy in memory stays valid.
    if (known === undefined) this.texts[key] = text;
    return text;
  }

  /** Changes a text in memory; `store` writes it. Null removes the key. */
  write(key: string, text: string | null): void {
    if (text && text.length > VALUE_LENGTH_LIMIT)
      quarvel.errorHandler?.logError(`Attempt to save huge value (${text.length}) to localstorage key - ${key}`);
    if (text === this.texts[key] && !(key in this.unsaved)) return;
    this.texts[key] = text;
    this.unsaved[key] = text;
  }

  /** Writes all changes to local storage, or none when it refuses them: they are then kept for the next call. */
  store(): void {
    if (!this.storage || this.closed || !this.checkClientSession()) return;
    if (!this.enabled) this.claim();
    if (!this.enabled) return;
    try {
      if (this.CLIENT_SESSION && !this.readOwner()) this.restoreWiped();
      this.journal!.write(this.unsaved);
      this.unsaved = {};
      this.refused = false;
    } catch {
      this.giveUp();
    }
  }

  /** Claims the storage for this tab. Other tabs stop writing. */
  resetClientSession(): void {
    this.closed = false;
    this.refused = false;
    this.CLIENT_SESSION = this.readOwner() ?? undefined;
    this.claim();
  }

  /** Returns false when another tab has claimed the storage. */
  checkClientSession(): boolean {
    const owner = this.storage?.getData ? undefined : this.readOwner();
    if (!owner || owner === this.CLIENT_SESSION) return true;
    this.closed = true;
    quarvel.eventLogger?.logEvent('localstorage_session_expired');
    quarvel.synchronizer?.clientSessionExpired();
    return false;
  }

  /** Reports which keys disappeared from local storage while the game was running. */
  reportCleared(): void {
    const keys = this.keys;
    const cleared = keys.filter((key) => this.storage?.getItem(key) == null);
    const saved = keys.filter((key) => !cleared.includes(key));
    const { id, source } = quarvel.user ?? {};
    const report = new ReportStream('');
    report.data = [
      `DataLoader.reportCleared check_downgrade ${id} ${source}`,
      `cleared - ${cleared.length}, saved - ${saved.length}`,
      `cleared keys - ${cleared.join(',')}`,
      `saved keys - ${saved.join(',')}`,
    ];
    report.send();
  }

  /**
   * Writes the last changes of this page. When there is no room for them, removes at least what must go, which needs
   * none and may make enough for the rest.
   */
  storeAndClose(): void {
    this.store();
    for (const [key, text] of Object.entries(this.unsaved)) if (text === null) this.storage?.removeItem(key);
    this.store();
    this.closed = true;
  }

  /** Keys of all texts of this game on this platform. */
  get keys(): string[] {
    return Object.keys(this.texts).filter((key) => this.texts[key] !== null);
  }

  private get journalKey(): string {
    return `${this.prefix}_journal`;
  }

  /** Facebook's prefix is the bare name of the game, which the other platforms' prefixes begin with. */
  private owns(key: string): boolean {
    const isBare = this.prefix === quarvel.config?.prefix;
    const isForeign = ({ suffix }: Source) => suffix !== undefined && key.startsWith(this.prefix + suffix);
    return key.startsWith(this.prefix) && !(isBare && Object.values(sources).some(isForeign));
  }

  private readOwner(): string | null | undefined {
    try {
      return this.storage?.getItem(DataLoaderTypes.CLIENT_SESSION);
    } catch {
      return undefined;
    }
  }

  private claim(): void {
    const session = String(1 + Math.floor(Math.random() * 1_000_000_000));
    try {
      this.storage!.setItem(DataLoaderTypes.CLIENT_SESSION, session);
      this.enabled = this.storage!.getItem(DataLoaderTypes.CLIENT_SESSION) === session;
    } catch {
      this.enabled = false;
    }
    if (this.enabled) this.CLIENT_SESSION = this.storage!.getData ? undefined : session;
  }

  /** Writes all texts again after local storage was wiped while the game was running. */
  private restoreWiped(): void {
    quarvel.eventLogger?.logEvent('localstorage_cleared');
    this.reportCleared();
    this.claim();
    for (const key of this.keys) this.unsaved[key] = this.texts[key]!;
  }

  /**
   * Removes the stored server session: the next start must not continue a session whose changes are missing in local
   * storage.
   */
  private giveUp(): void {
    this.refused = true;
    const session = DataLoaderTypes.SESSION_SAVE_KEY;
    if (this.texts[session]) this.unsaved[session] = this.texts[session];
    try {
      this.storage?.removeItem(session);
    } catch {
      // The storage is already known to be broken.
    }
  }

  private readonly reportUnreadable = accumulate(1000, (cause: string) => {
    const { id, source } = quarvel.user ?? {};
    quarvel.eventLogger?.logEvent('dataloader_getdata_error');
    const report = new ReportStream('');
    report.data = [`DataLoader.getData error check_downgrade ${id} ${source}`, cause];
    report.send();
  });
}
