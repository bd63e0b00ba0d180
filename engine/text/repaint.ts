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

/** Seconds of a frame that may go into painting, and which part of a long one: slow devices have no more texts. */
const budget = 0.006;
const share = 0.25;

/**
 * Paints what will be seen in the next frame. Of very many texts at once, some come a frame later; the rows of a list
 * wait until they are scrolled into sight.
 */
export function repaintAll(frame: number): void {
  if (waiting.size === 0) return;
  const end = performance.now() + 1000 * Math.max(budget, share * frame);
  for (const picture of waiting) {
    if (!picture.isDisplayed()) continue;
    waiting.delete(picture);
    picture.repaint();
    if (performance.now() > end) return;
  }
}
