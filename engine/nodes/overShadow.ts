import { type Container, RenderLayer } from 'pixi.js';
import { engineHooks } from '../hooks';
import type { Node } from './Node';

/**
 * When a window opens, a shadow dims the scene. Some nodes of the scene stay bright: they keep their place in the
 * tree, but are drawn right above the topmost visible shadow, or above everything while there is none.
 */
class DrawOverShadow {
  private readonly layer = new RenderLayer();
  private readonly shadows: Node[] = [];

  entered(node: Node): void {
    if (engineHooks.isShadowLayer(node)) this.shadows.push(node);
    if (node.overShadow) this.layer.attach(node.view);
  }

  left(node: Node): void {
    const place = this.shadows.indexOf(node);
    if (place >= 0) this.shadows.splice(place, 1);
    if (node.overShadow) this.layer.detach(node.view);
  }

  changed(node: Node): void {
    if (!node.running) return;
    if (node.overShadow) this.layer.attach(node.view);
    else this.layer.detach(node.view);
  }

  viewChanged(node: Node, oldView: Container): void {
    if (!node.overShadow) return;
    this.layer.detach(oldView);
    this.layer.attach(node.view);
  }

  /** Called before every drawing. */
  place(scene: Node): void {
    const shadow =
      this.layer.renderLayerChildren.length > 0 ? this.shadows.findLast((node) => node.isDisplayed()) : undefined;
    const above = (shadow ?? scene).view;
    if (this.layer.parent === above && above.children.at(-1) === this.layer) return;
    this.layer.removeFromParent();
    above.addChildAt(this.layer, above.children.length);
  }
}

export const drawOverShadow = new DrawOverShadow();
