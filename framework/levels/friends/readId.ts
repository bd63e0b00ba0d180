import { type Reader, read } from '../../core/read';

/** Reads a player's id. The server sends some as numbers; the list of friends has them as texts. */
export const readId: Reader<string> = (value) =>
  Number.isSafeInteger(value) ? String(value) : read.text(value) || undefined;
