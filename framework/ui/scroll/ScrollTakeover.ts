import { listenAllTouches, type Node, type Touch } from '../../../engine';
import { calcLongestRoll } from './calcLongestRoll';
import type { ScrollView } from './ScrollView';

/** Lets a touch that starts on a button in a list or on a map scroll or zoom that, instead of pressing the button. */
export class ScrollTakeover {
  private scrolling?: Touch;

  constructor(private readonly node: Node) {}

  /** Lets the touch zoom the map together with another one. */
  begin(touch: Touch): void {
    this.view?.zoomHandler?.shareFinger(touch);
  }

  /** Passes the touch to the list when it moves farther than a tap rolls. Returns true when the list has it. */
  move(touch: Touch): boolean {
    if (touch === this.scrolling) return true;
    const view = this.node.getCropContainer() as ScrollView | undefined;
    if (!view || view === this.node || !movesAlong(view, touch) || !handOver(touch, view)) return false;
    this.scrolling = touch;
    return true;
  }

  /** Returns true when the ended touch has scrolled. */
  end(touch: Touch): boolean {
    if (touch !== this.scrolling) return false;
    this.scrolling = undefined;
    return true;
  }

  /** True when the end of the touch is no tap, because another finger has tapped, scrolled or zoomed meanwhile. */
  isDisturbed(touch: Touch): boolean {
    return this.view?.taps?.isDisturbed(touch) ?? false;
  }

  private get view() {
    return this.node.getCropContainer() as Partial<ScrollView> | undefined;
  }
}

function movesAlong(view: ScrollView, { location, startLocation }: Touch): boolean {
  const longestRoll = calcLongestRoll();
  return (
    (view.scrollsVertically && Math.abs(location.y - startLocation.y) > longestRoll) ||
    (view.scrollsHorizontally && Math.abs(location.x - startLocation.x) > longestRoll)
  );
}

/** Lets the view listen to the touch directly, because the button may be removed before it ends. */
function handOver(touch: Touch, view: ScrollView): boolean {
  const { scrollHandler, zoomHandler } = view;
  if (!scrollHandler.handlePress(touch)) return false;
  // The content follows from the next move on.
  const start = touch.location;
  const release = ([lifted]: readonly Touch[]) => {
    if (lifted !== touch) return;
    listening.remove();
    scrollHandler.handleRelease(touch);
  };
  const listening = listenAllTouches(view, {
    onMoved: ([moved]) => {
      if (moved !== touch || touch.location === start || zoomHandler?.isPinching(touch)) return;
      scrollHandler.handleMove(touch);
    },
    onEnded: release,
    onCancelled: release,
  });
  return true;
}
