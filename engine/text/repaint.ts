/** A node that must redraw its texture before it is next visible. */
interface Repainted {
  repaint(): void;
  isDisplayed(): boolean;
}
const waiting = new Set<Repainted>();

export const repaintLater = (node: Repainted): void => {
  waiting.add(node);
};
export const forgetRepaint = (node: Repainted): void => {
  waiting.delete(node);
};

/** Time for redrawing texts: the larger of these seconds and this fraction of the frame. */
const budget = 0.006;
const fraction = 0.25;

/**
 * Redraws the texts that the next frame shows. If there are very many, some follow a frame later. Hidden texts, such as
 * list rows outside the view, wait until they become visible.
 */
export function repaintAll(frame: number): void {
  if (waiting.size === 0) return;
  const end = performance.now() + 1000 * Math.max(budget, fraction * frame);
  for (const node of waiting) {
    if (!node.isDisplayed()) continue;
    waiting.delete(node);
    node.repaint();
    if (performance.now() > end) return;
  }
}
