import type { LabelTTF } from './LabelTTF';

/** Wraps a text into lines of similar length, without more lines than the box needs. */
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
