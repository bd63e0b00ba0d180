import { read } from '../core/read';
import { quarvel } from '../quarvel';
import type { KeyValueStorage } from './KeyValueStorage';

/** New texts by their keys; null stands for one that goes. */
export type TextChanges = Record<string, string | null>;

/** In place of the length of a text that goes. */
const GONE = -1;
/** What stands in the record's first line; the texts follow as they are, one behind the other. */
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

/** Throws when the record isn't whole. */
function unpack(record: string): TextChanges {
  let place = record.indexOf('\n');
  const changes: TextChanges = {};
  for (const [key, length] of Object.entries(readLengths(JSON.parse(record.slice(0, place++))) ?? {})) {
    changes[key] = length === GONE ? null : record.slice(place, place + length);
    place += Math.max(0, length);
  }
  if (place !== record.length) throw new Error('The record is cut off');
  return changes;
}

/**
 * Brings many texts to the device all together or not at all, though it takes only one at a time: first they go into
 * one record of their own, then each to its place. When that is broken off, the record holds what is missing.
 */
export class Journal {
  /** The record stands on the device: it counts before the texts in their places. */
  private isOpen = false;
  /** What can be read there alone. */
  private rest: TextChanges = {};

  constructor(
    private readonly storage: KeyValueStorage,
    private readonly key: string,
  ) {}

  /** What was broken off in the last run. */
  restore(): TextChanges {
    const text = this.storage.getItem(this.key);
    if (!text) return {};
    this.isOpen = true;
    try {
      this.rest = unpack(text);
    } catch {
      console.log('The journal is damaged');
    }
    return this.rest;
  }

  read(key: string): string | null | undefined {
    return key in this.rest ? this.rest[key] : this.storage.getItem(key);
  }

  /** Throws when the device refuses; it then holds what it has held before. */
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

  /** What finds no room in its place stays in the record. */
  private carryOver(): void {
    // What goes makes room for the others.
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

  /** Some browsers refuse without a word. */
  private putSurely(key: string, text: string | null): void {
    this.put(key, text);
    if (text === null || this.storage.getItem(key) === text) return;
    quarvel.eventLogger?.logEvent('localstorage_error_set_item');
    throw new Error(`The storage gives back another text for ${key}`);
  }

  private put(key: string, text: string | null): void {
    if (text === null) this.storage.removeItem(key);
    else this.storage.setItem(key, text);
  }
}
