import type { Node } from '../../../engine';
import { createBox } from './createBox';

/** Padding of each side. `x` and `y` are the defaults for both sides. */
export interface Padding {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  x?: number;
  y?: number;
  /** True to ignore `y` at the bottom. */
  isTop?: boolean;
}

export function sidesOf({ left, right, top, bottom, x = 0, y = 0, isTop }: Padding) {
  return { left: left || x, right: right || x, top: top || y, bottom: bottom || (isTop ? 0 : y) };
}

/** Adds padding around a node: by a new parent or, with `inPlace`, by enlarging the node and moving its children. */
export function wrapWithPadding(node: Node, padding: Padding, { inPlace = false } = {}): Node {
  const { left, right, top, bottom } = sidesOf(padding);
  if (inPlace) {
    for (const child of node.children) child.setPosition(child.x + left, child.y + bottom);
    node.setContentSize(node.width + left + right, node.height + top + bottom);
    return node;
  }
  const width = node.width * node.scaleX;
  const height = node.height * node.scaleY;
  const holder = createBox({ width: width + left + right, height: height + top + bottom });
  node.setAnchorPoint2();
  node.setPosition(left + width / 2, bottom + height / 2);
  holder.addChild(node);
  return holder;
}
