import { backOut, delay, ease, moveBy, Node, removeSelf, scaleTo, sequence } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { arrangeWithMargins } from '../layout/arrangeWithMargins';
import { wrap } from '../layout/wrap';

export const buttonsStyle = styleTable('Buttons', { margin: { x: 20 }, padding: { x: 70 } });

type MaybeNode = Node | null | undefined | false;

const isButton = (node: MaybeNode): node is Node => Boolean(node && 'onMouseOver' in node && node.onMouseOver);

/** The buttons at the bottom of a window, spread evenly over its width. Other nodes in the list are left out. */
export class Buttons extends Node {
  private margin = buttonsStyle.margin.x;

  constructor(nodes: readonly MaybeNode[]) {
    super();
    for (const button of Buttons.filter(nodes)) this.addChild(button);
    this.arrange();
  }

  static filter(nodes: readonly MaybeNode[]): Node[] {
    return nodes.filter(isButton);
  }
  /** Returns a random button of the list. */
  static choose(nodes: readonly MaybeNode[]): Node | undefined {
    const buttons = Buttons.filter(nodes);
    return buttons[Math.floor(Math.random() * buttons.length)];
  }

  /** Removes a button whose offer has been used. The last button of a row stays. */
  static remove(button: Node): void {
    const { parent } = button;
    if (!(parent instanceof Buttons)) button.removeFromParent();
    else if (parent.children.length > 1) parent.remove(button);
  }

  override onEnterTransitionDidFinish(): void {
    super.onEnterTransitionDidFinish();
    this.arrange();
  }

  add(node: MaybeNode): void {
    if (!isButton(node)) return;
    this.addChild(node);
    this.arrange();
  }

  arrange(): void {
    const { children, parent } = this;
    const { margin, padding } = buttonsStyle;
    this.margin = margin.x;
    if (parent && children.length > 1) {
      const total = children.reduce((sum, { width }) => sum + width, 0);
      const free = parent.width - 2 * padding.x - total;
      this.margin = Math.max(margin.x, Math.round(free / (children.length - 1)));
    }
    const middle = Math.max(0, ...children.map(({ height }) => height)) / 2;
    arrangeWithMargins(children, { margin: this.margin, y: middle });
    wrap(this);
  }

  /** Shrinks the button and closes the gap. */
  remove(button: Node): void {
    if (button.parent !== this) return;
    const way = button.width + this.margin;
    button.stopAllActions();
    button.runAction(sequence(scaleTo(0.3, 0), removeSelf()));
    for (const other of this.children) {
      if (other.x <= button.x) continue;
      other.stopAllActions();
      other.runAction(sequence(delay(0.3), moveBy(0.3, -way, 0)));
    }
    this.stopAllActions();
    this.runAction(sequence(delay(0.3), moveBy(0.3, way / 2, 0)));
  }

  /** Plays the buttons' appearance. A repetition during the animation must still end at the full size. */
  onShow(): void {
    for (const button of this.children) {
      button.baseScale ??= button.scaleX;
      button.stopAllActions();
      button.setScale(0);
      button.runAction(ease(scaleTo(0.7, button.baseScale), backOut));
    }
  }
}
