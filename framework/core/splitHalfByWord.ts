/** Splits a long title at the blank nearest to its middle, to be set on two lines. */
export function splitHalfByWord(text: string): string[] {
  const middle = Math.floor(text.length / 2);
  for (let distance = 0; distance <= middle; distance++) {
    const blank = [middle - distance, middle + distance].find((index) => text[index] === ' ');
    if (blank !== undefined) return [text.slice(0, blank), text.slice(blank + 1)];
  }
  return [text];
}
