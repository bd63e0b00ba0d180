import { type Node, Skeleton, type Touch } from '../../../engine';
import { ScrollBarContainer, ScrollView } from '../scroll/ScrollView';
import { Spine } from '../spine/Spine';

/** Layers that cover the whole screen. */
const LAYERS = [ScrollView, ScrollBarContainer];
const FIGURES = [Spine, Skeleton];

/** Returns the front-most visible node below a touch. */
export function findNodeAt(root: Node, touch: Touch, { withFigures = false } = {}): Node | undefined {
  const ignored = withFigures ? LAYERS : [...LAYERS, ...FIGURES];
  let match: Node | undefined;
  const visit = (node: Node) => {
    if (!node.visible) return;
    if (node.hasTouch(touch) && !ignored.some((Class) => node instanceof Class)) match = node;
    for (const child of node.children) visit(child);
  };
  visit(root);
  return match;
}
