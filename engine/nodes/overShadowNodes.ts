import { RenderLayer } from 'pixi.js';
import { engineHooks } from '../hooks';
import { rankNodes } from '../input/rankNodes';
import { stage } from '../time/stage';
import type { Node } from './Node';
import { treeOrder } from './treeOrder';

/**
 * Nodes that stay bright while the shadow of a window dims the scene. They keep their place in the tree, but are drawn
 * directly above the topmost visible shadow, or above everything without one.
 */
class OverShadowNodes {
  private readonly layer = new RenderLayer();
  private readonly nodes = new Set<Node>();
  private topShadow?: Node;
  /** Maps whose `movesAsOne` is suspended, because a node on them is drawn elsewhere. */
  private opened = new Set<Node>();
  private version = -1;

  entered(node: Node): void {
    if (engineHooks.isShadowLayer(node)) stage.shadows.push(node);
    if (node.overShadow) this.marked(node);
  }

  left(node: Node): void {
    const place = stage.shadows.indexOf(node);
    if (place >= 0) stage.shadows.splice(place, 1);
    if (node.overShadow) this.forget(node);
  }

  /** Updates the set after a change of the node's `overShadow`. */
  marked(node: Node): void {
    if (node.overShadow) this.nodes.add(node);
    else this.forget(node);
  }

  /** Called before every drawing. */
  arrange(scene: Node): void {
    const topShadow = stage.shadows.findLast((shadow) => shadow.isDisplayed());
    if (topShadow !== this.topShadow) {
      this.topShadow = topShadow;
      treeOrder.version++;
    }
    if (this.nodes.size === 0) {
      if (this.layer.parent) this.layer.removeFromParent();
      if (this.opened.size > 0) this.open([]);
      return;
    }
    const above = (topShadow ?? scene).viewForChildren();
    if (above.children.at(-1) !== this.layer) {
      this.layer.removeFromParent();
      above.addChildAt(this.layer, above.children.length);
    }
    if (this.version !== treeOrder.version) this.sort();
  }

  /** Sorts the nodes by their order in the tree. */
  private sort(): void {
    this.version = treeOrder.version;
    this.layer.detachAll();
    const ranks = rankNodes(this.nodes);
    const outermost = [...this.nodes].filter((node) => !nodesAbove(node).some(({ overShadow }) => overShadow));
    this.open(outermost);
    for (const node of outermost.sort((a, b) => ranks.get(a)! - ranks.get(b)!)) this.layer.attach(node.view);
  }

  private open(nodes: readonly Node[]): void {
    const before = this.opened;
    this.opened = new Set(nodes.flatMap((node) => nodesAbove(node).filter(({ movesAsOne }) => movesAsOne)));
    for (const node of before) node.view.isRenderGroup = !this.opened.has(node);
    for (const node of this.opened) node.view.isRenderGroup = false;
  }

  private forget(node: Node): void {
    this.nodes.delete(node);
    node.view.parentRenderLayer?.detach(node.view);
  }
}

function nodesAbove(node: Node): Node[] {
  return node.parent ? [node.parent, ...nodesAbove(node.parent)] : [];
}

export const overShadowNodes = new OverShadowNodes();
