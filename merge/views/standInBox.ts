import { Node, type Size } from '../../engine';
import type { Spine } from '../../framework/ui/spine/Spine';

/** How far the shadow reaches below the feet of a person, before scaling. */
const SHADOW = 36;

/** Puts a person, standing on the lower edge with its shadow, into a box that a `Layout` can arrange. */
export function standInBox(figure: Spine, { width, height }: Size): Node {
  const box = new Node();
  box.setContentSize(width, height);
  box.setAnchorPoint(0.5, 0.5);
  figure.setAnchorPoint(0.5, 0);
  figure.setPosition(width / 2, SHADOW * figure.scaleY);
  box.addChild(figure);
  return box;
}
