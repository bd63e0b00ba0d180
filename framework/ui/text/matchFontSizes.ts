import type { Fittable } from './fitTo';

/** Gives texts that stand side by side, and were fitted to their boxes, the size of the smallest one. */
export function matchFontSizes(texts: readonly Fittable[]): void {
  const size = Math.min(...texts.map((text) => text.getFontSize()));
  for (const text of texts) text.setFontSize(size);
}
