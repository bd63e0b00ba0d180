import type { Node, Point } from '../../engine';
import { createPlate } from '../ui/sprites/createPlate';

/** A plate behind the content of a window, and its distance from the content. */
export type PlateStyle = Point & { image: string };

/** Returns the content on a plate, if the style has one. */
export function putOnPlate(content: Node, style: PlateStyle | undefined): Node {
  if (!style) return content;
  const { image, x, y } = style;
  const plate = createPlate(image, { width: content.width + 2 * x, height: content.height + 2 * y });
  content.setAnchorPoint2();
  plate.put(content);
  return plate;
}
