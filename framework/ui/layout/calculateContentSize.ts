import type { Node, Size } from '../../../engine';

/** Returns the extent of the children to the right and upwards, assuming centred anchors. */
export function calculateContentSize({ children }: Node): Size {
  const farthest = (edges: number[]) => Math.round(Math.max(0, ...edges));
  return {
    width: farthest(children.map((child) => child.x + (child.width * child.scaleX) / 2)),
    height: farthest(children.map((child) => child.y + (child.height * child.scaleY) / 2)),
  };
}
