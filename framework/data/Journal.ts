import { read } from '../core/read';
import { quarvel } from '../quarvel';
import type { KeyValueStorage } from './KeyValueStorage';

/** New texts by key; null removes a key. */
export type TextChanges = Record<string, string | null>;

/** Stands for a removed text, in place of its length. */
const GONE = -1;
/** The first line of the journal record: the lengths of the texts, which follow one after the other. */
const readLengths = read.table(read.whole(GONE));

function pack(changes: TextChanges): string {
  const lengths: Record<string, number> = {};
  let texts = '';
  for (const [key, text] of Object.entries(changes)) {
    lengths[key] = text?.length ?? GONE;
    texts += text ?? '';
  }
  return `${JSON.stringify(lengths)}\n${texts}`;
}

/** Throws when the record is incomplete. */
function unpack(record: string): TextChanges {
  let place = record.indexOf('\n');
  const changes: TextChanges = {};
  for (const [key, length] of Object.entries(readLengths(JSON.parse(record.slice(0, place++))) ?? {})) {
    changes[key] = length === GONE ? null : record.slice(place, place + length);
    place += Math.max(0, length);
  }
  if (place !== record.length) throw new Error('Journal: record is incomplete');
  return changes;
}

/**
 * Writes several texts to a storage that only takes one at a time, completely or not at all. All texts are first
 * written together into one journal record, then under their own keys. After an interruption the next start reads the
 * missing ones from that record.
 */
export class Journal {
  /** True while the storage holds a journal record, whose texts are newer than those under their own keys. */
  private isOpen = false;
  /** Texts that are only in the journal record. */
  private rest: TextChanges = {};

  constructor(
    private readonly storage: KeyValueStorage,
    private readonly key: string,
  ) {}

  /** Returns the texts that the previous run left in the journal record. */
  restore(): TextChanges {
    const text = this.storage.getItem(this.key);
    if (!text) return {};
    this.isOpen = true;
    try {
      this.rest = unpack(text);
    } catch {
      console.log('Journal: damaged record ignored');
    }
    return this.rest;
  }

  read(key: string): string | null | undefined {
    return key in this.rest ? this.rest[key] : this.storage.getItem(key);
  }

  /** Throws when the storage refuses the changes; it then keeps its previous state. */
  write(changes: TextChanges): void {
    const all = { ...this.rest, ...changes };
    const [first, ...others] = Object.entries(all);
    if (!this.isOpen && others.length === 0) {
      if (first) this.putSurely(...first);
      return;
    }
    this.putSurely(this.key, pack(all));
    this.isOpen = true;
    this.rest = all;
    this.carryOver();
  }

  /** Writes the texts under their own keys. Texts that don't fit remain in the journal record. */
  private carryOver(): void {
    // Removals come first, because they make room.
    const waiting = Object.entries(this.rest).sort(([, a], [, b]) => Number(b === null) - Number(a === null));
    this.rest = Object.fromEntries(waiting.filter(([key, text]) => !this.tryPut(key, text)));
    const isDone = Object.keys(this.rest).length === 0;
    if (this.tryPut(this.key, isDone ? null : pack(this.rest)) && isDone) this.isOpen = false;
  }

  private tryPut(key: string, text: string | null): boolean {
    try {
      this.put(key, text);
      return true;
    } catch {
      return false;
    }
  }

  /** Writes a text, and throws also when the browser silently ignores it. */
  private putSurely(key: string, text: string | null): void {
    this.put(key, text);
    if (text === null || this.storage.getItem(key) === text) return;
    quarvel.eventLogger?.logEvent('localstorage_error_set_item');
    throw new Error(`Journal: ${key} was not stored`);
  }

  private put(key: string, text: string | null): void {
    if (text === null) this.storage.removeItem(key);
    else this.storage.setItem(key, text);
  }
}
