import type { Node, Touch } from '../../../engine';
import type { ScrollView } from './ScrollView';

/** So far along a list a finger may wander on a button before the list scrolls. */
const threshold = 20;

/** A finger that comes down on a button in a list and then moves along the list wants to scroll, not to press. */
export class ScrollTakeover {
  private scrolled?: ScrollView;

  constructor(private readonly node: Node) {}

  /** Scrolls with the finger once it has moved far enough. Answers whether it does. */
  move(touch: Touch): boolean {
    if (this.scrolled) this.scrolled.scrollHandler.handleMove(touch);
    else if (this.wantsToScroll(touch)) {
      const view = this.node.getCropContainer() as ScrollView;
      if (view.scrollHandler.handlePress(touch)) this.scrolled = view;
    }
    return this.scrolled !== undefined;
  }

  /** Lets go. Answers whether the finger was scrolling. */
  end(touch: Touch): boolean {
    const { scrolled } = this;
    this.scrolled = undefined;
    scrolled?.scrollHandler.handleRelease(touch);
    return scrolled !== undefined;
  }

  private wantsToScroll({ location, startLocation }: Touch): boolean {
    const view = this.node.getCropContainer() as ScrollView | undefined;
    if (!view || view === this.node) return false;
    return (
      (view.scrollsVertically && Math.abs(location.y - startLocation.y) > threshold) ||
      (view.scrollsHorizontally && Math.abs(location.x - startLocation.x) > threshold)
    );
  }
}
