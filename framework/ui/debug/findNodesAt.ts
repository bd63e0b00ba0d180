import { type Node, Skeleton, type Touch } from '../../../engine';
import { ScrollBarContainer, ScrollView } from '../scroll/ScrollView';
import { Spine } from '../spine/Spine';
import { Border } from './Border';
import type { DebugNode } from './DebugNode';

/** A node at least this large counts as a layer. Fraction of the scene's width and height. */
const LAYER_SIZE = 0.9;
const LAYERS = [ScrollView, ScrollBarContainer];
const FIGURES = [Spine, Skeleton];

/** Returns the visible nodes below a touch, the front-most last. Layers as large as the scene don't count. */
export function findNodesAt(root: Node, touch: Touch, { withFigures = false } = {}): DebugNode[] {
  const ignored = withFigures ? LAYERS : [...LAYERS, ...FIGURES];
  const matches: DebugNode[] = [];
  const visit = (node: DebugNode) => {
    if (!node.visible || node.name === Border.NAME) return;
    const isLayer = node.width > LAYER_SIZE * root.width && node.height > LAYER_SIZE * root.height;
    const isMatch = !isLayer && node.hasTouch(touch) && !ignored.some((Class) => node instanceof Class);
    if (isMatch) matches.push(node);
    if (isMatch && node.onDeletePressed) return;
    for (const child of node.children) visit(child);
  };
  visit(root);
  return matches;
}
