/** Marks where a long word may be broken. Not visible itself. */
export const SOFT_HYPHEN = '\u00ad';
/** Japanese has no spaces: a title of more than this many letters may be broken after a "・" or a "の". */
const LONG_TITLE = 6;
const endsPart = /[・の]/;

/** Splits a long title in two lines at the space or soft hyphen nearest to its middle. */
export function splitHalfByWord(text: string): string[] {
  const middle = Math.floor(text.length / 2);
  const mayEndPart = text.length > LONG_TITLE && !text.includes(' ');
  for (let distance = 0; distance <= middle; distance++) {
    for (const index of [middle - distance, middle + distance]) {
      if (text[index] === ' ') return [text.slice(0, index), text.slice(index + 1)];
      if (text[index] === SOFT_HYPHEN) return [`${text.slice(0, index)}-`, text.slice(index + 1)];
      if (mayEndPart && endsPart.test(text[index] ?? '')) return [text.slice(0, index + 1), text.slice(index + 1)];
    }
  }
  return [text];
}
