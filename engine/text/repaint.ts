/** What has changed and must paint its own picture before it is next seen. */
interface Repainted {
  repaint(): void;
  isDisplayed(): boolean;
}
const waiting = new Set<Repainted>();

export const repaintLater = (picture: Repainted): void => {
  waiting.add(picture);
};
export const forgetRepaint = (picture: Repainted): void => {
  waiting.delete(picture);
};

/** Milliseconds of a frame that may go into painting. */
const budget = 6;

/**
 * Paints what will be seen in the next frame. Of very many texts at once, some come a frame later; the rows of a list
 * wait until they are scrolled into sight.
 */
export function repaintAll(limit = budget): void {
  if (waiting.size === 0) return;
  const end = performance.now() + limit;
  for (const picture of waiting) {
    if (!picture.isDisplayed()) continue;
    waiting.delete(picture);
    picture.repaint();
    if (performance.now() > end) return;
  }
}
