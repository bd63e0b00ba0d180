/** Japanese has no blanks: a long title of more than so many letters is broken behind a point or a "の". */
const LONG_TITLE = 6;
const endsPart = /[・の]/;

/** Splits a long title at the blank nearest to its middle, to be set on two lines. */
export function splitHalfByWord(text: string): string[] {
  const middle = Math.floor(text.length / 2);
  const mayEndPart = text.length > LONG_TITLE && !text.includes(' ');
  for (let distance = 0; distance <= middle; distance++) {
    for (const index of [middle - distance, middle + distance]) {
      if (text[index] === ' ') return [text.slice(0, index), text.slice(index + 1)];
      if (mayEndPart && endsPart.test(text[index] ?? '')) return [text.slice(0, index + 1), text.slice(index + 1)];
    }
  }
  return [text];
}
