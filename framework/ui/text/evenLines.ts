import type { LabelTTF } from './LabelTTF';

/** Breaks a text into as many lines as its box asks for, but of about the same length: no word is left alone. */
export function evenLines(text: LabelTTF, width: number): void {
  text.setDimensions(width);
  const { length } = text.lines;
  let tooNarrow = width / 2;
  let enough = width;
  while (enough - tooNarrow > 10) {
    const middle = (tooNarrow + enough) / 2;
    text.setDimensions(middle);
    if (text.lines.length > length || text.canAttachLastLine()) tooNarrow = middle;
    else enough = middle;
  }
  text.setDimensions(enough);
  text.setText(text.lines.join('\n'));
  text.setDimensions(width);
}
