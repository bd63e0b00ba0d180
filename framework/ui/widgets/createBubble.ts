import type { Node, Point } from '../../../engine';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import { Scale9Rect } from '../sprites/getScale9Insets';

/** Creates a speech bubble around a text. `padding` is the space on each side. Needs the bundle "dialogues_minimal". */
export function createBubble(text: Node, padding: Point): Node {
  const bubble = createScale9Sprite('@dialogues_minimal#frame#bg_minimal_png', Scale9Rect.TwoPixelXY);
  bubble.setContentSize2(text.width + 2 * padding.x, text.height + 2 * padding.y);
  bubble.setAnchorPoint2();
  bubble.put(text);
  return bubble;
}
