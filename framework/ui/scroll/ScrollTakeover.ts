import { listenAllTouches, type Node, type Touch } from '../../../engine';
import type { ScrollView } from './ScrollView';

/** So far along a list a finger may wander on a button before the list scrolls. */
const threshold = 20;

/** A finger that comes down on a button in a list and then moves along the list wants to scroll, not to press. */
export class ScrollTakeover {
  private scrolling?: Touch;

  constructor(private readonly node: Node) {}

  /** Gives the finger to the list once it has moved far enough. Answers whether the list has it. */
  move(touch: Touch): boolean {
    if (touch === this.scrolling) return true;
    const view = this.node.getCropContainer() as ScrollView | undefined;
    if (!view || view === this.node || !movesAlong(view, touch) || !handOver(touch, view)) return false;
    this.scrolling = touch;
    return true;
  }

  /** Answers whether the finger that was lifted had scrolled. */
  end(touch: Touch): boolean {
    if (touch !== this.scrolling) return false;
    this.scrolling = undefined;
    return true;
  }
}

function movesAlong(view: ScrollView, { location, startLocation }: Touch): boolean {
  return (
    (view.scrollsVertically && Math.abs(location.y - startLocation.y) > threshold) ||
    (view.scrollsHorizontally && Math.abs(location.x - startLocation.x) > threshold)
  );
}

/** The view hears the finger itself from now on: the button may be gone before the finger is lifted. */
function handOver(touch: Touch, view: ScrollView): boolean {
  const { scrollHandler } = view;
  if (!scrollHandler.handlePress(touch)) return false;
  // The content follows from here on, not by the step that has just been made.
  const start = touch.location;
  const release = ([lifted]: readonly Touch[]) => {
    if (lifted !== touch) return;
    listening.remove();
    scrollHandler.handleRelease(touch);
  };
  const listening = listenAllTouches(view, {
    onMoved: ([moved]) => {
      if (moved === touch && touch.location !== start) scrollHandler.handleMove(touch);
    },
    onEnded: release,
    onCancelled: release,
  });
  return true;
}
