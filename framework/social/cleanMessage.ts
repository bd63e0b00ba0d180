/** Symbols, emoji and private characters that the support team's tools can't display. */
const unsupported = /[\u2011-\u27bf\ue000-\uf8ff\u{1f000}-\u{1f7ff}\u{1f910}-\u{1f9ff}]/gu;

/** Returns a message as it is sent to the support team: trimmed, on one line, and without unsupported characters. */
export const cleanMessage = (text: string): string =>
  text
    .trim()
    .replace(/\r?\n|\r/g, '')
    .replace(unsupported, '\ufffd');
