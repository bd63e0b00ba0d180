import { type Node, Skeleton, type Touch } from '../../../engine';
import { ScrollBarContainer, ScrollView } from '../scroll/ScrollView';
import { Spine } from '../spine/Spine';

/** A node at least this large counts as a layer. Fraction of the scene's width and height. */
const LAYER_SIZE = 0.9;
const LAYERS = [ScrollView, ScrollBarContainer];
const FIGURES = [Spine, Skeleton];

/** Returns the front-most visible node below a touch. Layers as large as the scene don't count. */
export function findNodeAt(root: Node, touch: Touch, { withFigures = false } = {}): Node | undefined {
  const ignored = withFigures ? LAYERS : [...LAYERS, ...FIGURES];
  let match: Node | undefined;
  const visit = (node: Node) => {
    if (!node.visible) return;
    const isLayer = node.width > LAYER_SIZE * root.width && node.height > LAYER_SIZE * root.height;
    if (!isLayer && node.hasTouch(touch) && !ignored.some((Class) => node instanceof Class)) match = node;
    for (const child of node.children) visit(child);
  };
  visit(root);
  return match;
}
