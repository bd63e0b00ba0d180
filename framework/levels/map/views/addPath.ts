import { forMode, type Node, Sprite } from '../../../../engine';
import { episodeViewStyle } from '../episodeViewStyle';

/** Connects the levels of a page by a row of equal images, such as stones. */
export function addPath(page: Node, buttons: readonly Node[], zOrder: number): void {
  const { path } = episodeViewStyle;
  if (!path) return;
  for (const [index, button] of buttons.slice(0, -1).entries()) {
    const next = buttons[index + 1]!;
    const way = { x: next.x - button.x, y: next.y - button.y };
    const steps = Math.round(Math.hypot(way.x, way.y) / forMode(path.distance));
    for (let step = 1; step < steps; step++) {
      const stone = new Sprite(path.image);
      stone.setScale2(path.scale ?? 1);
      stone.setPosition(button.x + (way.x * step) / steps, button.y + (way.y * step) / steps);
      page.addChild(stone, zOrder);
    }
  }
}
