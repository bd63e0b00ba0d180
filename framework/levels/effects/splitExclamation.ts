const LINE_LENGTH = 16;
/** Number of characters at each end of a line that appear one by one. */
const SINGLES = 3;

/** Breaks a message into at most two lines. */
export function splitTextToLines(text: string): string[] {
  const isShort = text.length <= LINE_LENGTH;
  const last = text.slice(0, LINE_LENGTH).lastIndexOf(' ');
  const end = last > 0 ? last : text.indexOf(' ');
  if (isShort || end <= 0) return [text];
  return [text.slice(0, end), text.slice(end).trim()];
}

/** Splits a line into the parts that appear one after another: single characters around a longer middle. */
export function splitLineToBlocks(line: string): string[] {
  // Characters beyond the basic plane, such as emoji, must stay whole.
  const characters = [...line];
  if (characters.length <= 2 * SINGLES) return characters;
  const middle = characters.slice(SINGLES, -SINGLES).join('');
  return [...characters.slice(0, SINGLES), middle, ...characters.slice(-SINGLES)];
}
