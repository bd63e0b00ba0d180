/** A node that must redraw its texture before it is next visible. */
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

/** Time for redrawing texts: the larger of these seconds and this fraction of the frame. */
const budget = 0.006;
const share = 0.25;

/**
 * Redraws the texts that the next frame shows. If there are very many, some follow a frame later. Hidden texts, such as
 * list rows outside the view, wait until they become visible.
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
