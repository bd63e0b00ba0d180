import { Node, type Size } from '../../engine';
import type { Spine } from '../../framework/ui/spine/Spine';

/** Puts a skeleton, feet on the floor, into a box that a `Layout` can arrange. */
export function standInBox(figure: Spine, { width, height }: Size): Node {
  const box = new Node();
  box.setContentSize(width, height);
  box.setAnchorPoint(0.5, 0.5);
  figure.setAnchorPoint(0.5, 0);
  figure.setPosition(width / 2, 0);
  box.addChild(figure);
  return box;
}
