/** What has changed and must paint its own picture before the next frame is drawn. */
interface Repainted {
  repaint(): void;
}
const waiting = new Set<Repainted>();

export const repaintLater = (picture: Repainted): void => {
  waiting.add(picture);
};
export const forgetRepaint = (picture: Repainted): void => {
  waiting.delete(picture);
};

export function repaintAll(): void {
  if (waiting.size === 0) return;
  for (const picture of waiting) picture.repaint();
  waiting.clear();
}
