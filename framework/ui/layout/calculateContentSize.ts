import type { Node, Size } from '../../../engine';

/** How far the children of a node reach to the right and up, each taken as standing on its middle. */
export function calculateContentSize({ children }: Node): Size {
  const farthest = (edges: number[]) => Math.round(Math.max(0, ...edges));
  return {
    width: farthest(children.map((child) => child.x + (child.width * child.scaleX) / 2)),
    height: farthest(children.map((child) => child.y + (child.height * child.scaleY) / 2)),
  };
}
