import type { Node } from '../../../engine';
import type { ScrollView } from './ScrollView';

/** Hides children of a scrolled content outside the visible area. */
export interface ChildrenVisibility {
  /** Call it after a change of the children. All are visible until the next update. */
  reset(content: Node): void;
  update(content: Node): void;
}

/** Checks every child. For contents without a regular order. */
export class FullCheckVisibility implements ChildrenVisibility {
  constructor(private readonly view: ScrollView) {}

  reset(): void {}

  update(content: Node): void {
    const { view } = this;
    const { childrenVisibilityPadding = 0 } = view.options;
    const reachX = view.width / 2 / view.zoom + childrenVisibilityPadding;
    const reachY = view.height / 2 / view.zoom + childrenVisibilityPadding;
    const middleX = content.width / 2 - content.x;
    const middleY = content.height / 2 - content.y;
    for (const child of content.children) {
      // A child's position can be anywhere in it, such as its corner.
      const { x, y, width, height } = child.getBoundingBox();
      child.visible =
        Math.abs(x + width / 2 - middleX) <= reachX + width / 2 &&
        Math.abs(y + height / 2 - middleY) <= reachY + height / 2;
    }
  }
}

/** For lists: calculates the visible children from the distance of the first two. They must have equal distances. */
export class LinearVisibility implements ChildrenVisibility {
  /** The visible range: `first` to `end`, exclusive. */
  private first = 0;
  private end = 0;

  constructor(private readonly view: ScrollView) {}

  reset({ children }: Node): void {
    this.first = 0;
    this.end = children.length;
  }

  update(content: Node): void {
    const { children } = content;
    const { first } = this;
    const end = Math.min(this.end, children.length);
    this.measure(content);
    for (let index = first; index < end; index++)
      if (index < this.first || index >= this.end) children[index]!.visible = false;
    for (let index = this.first; index < this.end; index++) children[index]!.visible = true;
  }

  private measure(content: Node): void {
    const { children } = content;
    const count = children.length;
    this.first = 0;
    this.end = count;
    if (count < 2) return;
    const one = children[0]!;
    const last = children[count - 1]!;
    const isColumn = last.y !== one.y;
    const axis = isColumn ? 'y' : 'x';
    const side = isColumn ? 'height' : 'width';
    const step = (last[axis] - one[axis]) / (count - 1);
    if (!step) return;
    const low = content[side] / 2 - content[axis] - this.view[side] / 2 - one[side] / 2;
    const high = low + this.view[side] + one[side];
    const places = [(low - one[axis]) / step, (high - one[axis]) / step];
    this.first = Math.min(count, Math.max(0, Math.ceil(Math.min(...places))));
    this.end = Math.min(count, Math.max(this.first, Math.floor(Math.max(...places)) + 1));
  }
}
