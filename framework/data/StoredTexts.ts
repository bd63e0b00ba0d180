import { accumulate } from '../core/accumulate';
import { ReportStream } from '../core/ReportStream';
import { quarvel } from '../quarvel';
import { DataLoaderTypes } from './DataLoaderTypes';
import type { KeyValueStorage } from './KeyValueStorage';

/** A longer text is written all the same, but we want to hear of it. */
const VALUE_LENGTH_LIMIT = 10_000_000;

/**
 * The texts on the player's device, kept in memory too. Storage can fail in many ways: it may be forbidden, full,
 * wiped under the running game or taken over by the game in another tab. From then on the texts live in memory only,
 * so that the game goes on and nothing on the device is spoilt.
 */
export class StoredTexts {
  /** False when the storage could not be written at start. */
  enabled = true;
  /** True once the storage stopped being trustworthy during the run. */
  corrupted = false;
  /** Names this tab; nothing where no other tab can reach the storage. */
  CLIENT_SESSION?: string;

  /** What we know of the storage; null marks a key that it doesn't have. */
  private texts: Record<string, string | null> = {};

  constructor(private readonly storage: KeyValueStorage | undefined) {}

  get isWritable(): boolean {
    return this.enabled && !this.corrupted;
  }

  /** Reads everything that belongs to this game in one go. */
  readAll(prefix: string): void {
    const all = this.storage?.getData?.();
    if (all) {
      this.texts = { ...all };
      return;
    }
    try {
      if (!this.storage) throw new Error('no window.localStorage');
      for (const key of Object.keys(this.storage))
        if (key.startsWith(prefix)) this.texts[key] = this.storage.getItem(key) ?? null;
    } catch (error) {
      const message = error instanceof Error ? error.message : '';
      this.reportUnreadable(`exception read all data, readed keys - ${this.keys.length}, e.message - ${message}`);
    }
  }

  /** @param force asks the storage again, unless only the memory has what came last. */
  read(key: string, { force = false } = {}): string | null {
    const known = this.texts[key];
    if (known !== undefined && !(force && this.isWritable)) return known;
    if (!this.enabled) return null;
    const text = this.storage?.getItem(key) ?? null;
    this.texts[key] = text;
    return text;
  }

  write(key: string, text: string): void {
    this.texts[key] = text;
    if (!this.isWritable) return;
    const isClaim = key === DataLoaderTypes.CLIENT_SESSION;
    if (!isClaim && !this.checkClientSession()) return;
    try {
      if (!isClaim) this.checkNotCleared();
      if (text.length > VALUE_LENGTH_LIMIT)
        quarvel.errorHandler?.logError(`Attempt to save huge value (${text.length}) to localstorage key - ${key}`);
      this.storage!.setItem(key, text);
      if (this.storage!.getItem(key) !== text) {
        if (!isClaim) quarvel.eventLogger?.logEvent('localstorage_error_set_item');
        throw new Error('The storage gives back another text');
      }
    } catch {
      this.giveUp();
    }
  }

  erase(key: string): void {
    this.texts[key] = null;
    if (!this.isWritable) return;
    if (!this.checkClientSession()) return;
    try {
      this.storage!.removeItem(key);
    } catch {
      this.giveUp();
    }
  }

  /** Claims the storage for this tab; the game in any other tab stops writing then. */
  resetClientSession(): void {
    this.CLIENT_SESSION = undefined;
    this.enabled = true;
    this.corrupted = false;
    const session = String(1 + Math.floor(Math.random() * 1_000_000_000));
    this.write(DataLoaderTypes.CLIENT_SESSION, session);
    this.enabled = !this.corrupted;
    this.corrupted = false;
    if (this.enabled && !this.storage?.getData) this.CLIENT_SESSION = session;
  }

  /** False when another tab has taken the storage over. */
  checkClientSession(): boolean {
    if (!this.CLIENT_SESSION) return true;
    const owner = this.readOwner();
    if (!owner || owner === this.CLIENT_SESSION) return true;
    this.corrupted = true;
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
    this.corrupted = true;
    if (!this.storage) return;
    for (const key of Object.keys(this.storage.getData?.() ?? this.storage)) {
      const isOurs = key.startsWith(gamePrefix) && !key.includes('_editor_episode_') && !key.includes('_constant');
      if (isOurs) this.storage.removeItem(key);
    }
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

  private checkNotCleared(): void {
    if (!this.CLIENT_SESSION || this.readOwner()) return;
    quarvel.eventLogger?.logEvent('localstorage_cleared');
    this.reportCleared();
    throw new Error('The storage was wiped');
  }

  /** The next start shall not continue a session with the server that misses what we could not store. */
  private giveUp(): void {
    this.corrupted = true;
    try {
      this.storage?.removeItem(DataLoaderTypes.SESSION_SAVE_KEY);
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
