import { ReportStream } from '../core/errors/ReportStream';
import { accumulate } from '../core/time/accumulate';
import { quarvel } from '../quarvel';
import { DataLoaderTypes } from './DataLoaderTypes';
import { Journal, type TextChanges } from './Journal';
import type { KeyValueStorage } from './KeyValueStorage';

/** A longer text is written all the same, but we want to hear of it. */
const VALUE_LENGTH_LIMIT = 10_000_000;

/**
 * The texts on the player's device, kept in memory too. Storage can fail in many ways: it may be forbidden, full, wiped
 * under the running game or taken over by the game in another tab. The game then goes on with the texts in memory, the
 * device keeps the last state that it took as a whole, and gets the newest one as soon as it takes it.
 */
export class StoredTexts {
  /** False as long as the storage couldn't be claimed for this tab. */
  enabled = true;
  /** The device has refused the last changes. */
  refused = false;
  /** Another tab plays on with the storage, or it was wiped for a new start: this run writes nothing any more. */
  closed = false;
  /** Names the tab that has the storage; nothing where no other tab can reach it. */
  CLIENT_SESSION?: string;

  /** What we know of the storage; null marks a key that it doesn't have. */
  private texts: TextChanges = {};
  /** What isn't among them isn't on the device either. */
  private knowsAll = false;
  /** What the device has yet to get. */
  private unsaved: TextChanges = {};
  private readonly journal?: Journal;

  constructor(
    private readonly storage: KeyValueStorage | undefined,
    private readonly prefix: string,
  ) {
    if (storage) this.journal = new Journal(storage, this.journalKey);
  }

  /** Reads everything that belongs to this game in one go. */
  readAll(): void {
    try {
      if (!this.storage) throw new Error('no window.localStorage');
      const all = this.storage.getData?.();
      if (all) this.texts = { ...all };
      else
        for (const key of Object.keys(this.storage))
          if (key.startsWith(this.prefix)) this.texts[key] = this.storage.getItem(key) ?? null;
      Object.assign(this.texts, this.journal!.restore());
      // They belong to this run, not to the game.
      for (const key of [DataLoaderTypes.CLIENT_SESSION, this.journalKey]) delete this.texts[key];
      this.knowsAll = true;
    } catch (error) {
      const message = error instanceof Error ? error.message : '';
      this.reportUnreadable(`exception read all data, readed keys - ${this.keys.length}, e.message - ${message}`);
    }
  }

  /** @param force asks the storage again, unless only the memory has what came last. */
  read(key: string, { force = false } = {}): string | null {
    const isAbsent = this.knowsAll && !(key in this.texts) && key.startsWith(this.prefix);
    const known = isAbsent ? null : this.texts[key];
    const isNewest = this.closed || key in this.unsaved;
    if (known !== undefined && (isNewest || !force)) return known;
    const text = (this.enabled ? this.journal?.read(key) : null) ?? null;
    // What the device has lost isn't lost to the game.
    if (known === undefined) this.texts[key] = text;
    return text;
  }

  /** The text counts at once; the device has it after `store`. Null removes it. */
  write(key: string, text: string | null): void {
    if (text && text.length > VALUE_LENGTH_LIMIT)
      quarvel.errorHandler?.logError(`Attempt to save huge value (${text.length}) to localstorage key - ${key}`);
    if (text === this.texts[key] && !(key in this.unsaved)) return;
    this.texts[key] = text;
    this.unsaved[key] = text;
  }

  /** Brings all changes to the device, or none of them when it refuses: then they wait for the next time. */
  store(): void {
    if (!this.storage || this.closed || !this.checkClientSession()) return;
    if (!this.enabled) this.claim();
    if (!this.enabled) return;
    try {
      if (this.CLIENT_SESSION && !this.readOwner()) this.saveAnew();
      this.journal!.write(this.unsaved);
      this.unsaved = {};
      this.refused = false;
    } catch {
      this.giveUp();
    }
  }

  /** Claims the storage for this tab; the game in any other tab stops writing then. */
  resetClientSession(): void {
    this.closed = false;
    this.refused = false;
    this.CLIENT_SESSION = this.readOwner() ?? undefined;
    this.claim();
  }

  /** False when another tab has taken the storage over. */
  checkClientSession(): boolean {
    const owner = this.storage?.getData ? undefined : this.readOwner();
    if (!owner || owner === this.CLIENT_SESSION) return true;
    this.closed = true;
    quarvel.eventLogger?.logEvent('localstorage_session_expired');
    quarvel.synchronizer?.clientSessionExpired();
    return false;
  }

  /** Tells us which of the player's texts vanished from under the running game. */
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

  /** Removes all texts of this game, of every social network, and lets nobody write any more. */
  cleanAll(gamePrefix: string): void {
    this.texts = {};
    this.closed = true;
    if (!this.storage) return;
    for (const key of Object.keys(this.storage.getData?.() ?? this.storage)) {
      const isOurs = key.startsWith(gamePrefix) && !key.includes('_editor_episode_') && !key.includes('_constant');
      if (isOurs) this.storage.removeItem(key);
    }
  }

  private get journalKey(): string {
    return `${this.prefix}_journal`;
  }

  private get keys(): string[] {
    return Object.keys(this.texts).filter((key) => this.texts[key] !== null);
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

  /** The storage was wiped under the running game, which still knows everything. */
  private saveAnew(): void {
    quarvel.eventLogger?.logEvent('localstorage_cleared');
    this.reportCleared();
    this.claim();
    for (const key of this.keys) this.unsaved[key] = this.texts[key]!;
  }

  /** The next start shall not continue a session with the server that misses what we could not store. */
  private giveUp(): void {
    this.refused = true;
    const session = DataLoaderTypes.SESSION_SAVE_KEY;
    if (this.texts[session]) this.unsaved[session] = this.texts[session];
    try {
      this.storage?.removeItem(session);
    } catch {
      // Whatever is wrong with the storage is known by now.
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
