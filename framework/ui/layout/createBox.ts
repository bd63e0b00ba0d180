import { type ByMode, Node, type Size } from '../../../engine';

/** Creates an invisible node of a size, with its anchor in the middle and the contents over it. */
export function createBox(size: ByMode<Size>, ...contents: Node[]): Node {
  const box = new Node();
  box.setContentSize2(size);
  box.setAnchorPoint2();
  for (const node of contents) box.put(node);
  return box;
}
