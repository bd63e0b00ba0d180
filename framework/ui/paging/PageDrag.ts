import type { Touch } from '../../../engine';
import type { PagingScrollView, StripDrag } from './PagingScrollView';

/** A drag of this fraction of a page turns it. */
const SWIPE_THRESHOLD = 0.05;

/** Turns one page with each touch. */
export class PageDrag implements StripDrag {
  private start = 0;
  private base = 0;

  constructor(private readonly strip: PagingScrollView) {}

  press(touch: Touch): boolean {
    const { strip } = this;
    if (strip.isMoving) return false;
    this.start = this.locate(touch);
    this.base = strip.position;
    return true;
  }

  move(touch: Touch): void {
    this.strip.dragTo(this.base + this.locate(touch) - this.start, this.base);
  }

  release(): void {
    const { strip } = this;
    const way = strip.position - strip.getPagePosition();
    strip.isMoving = false;
    if (Math.abs(way) > SWIPE_THRESHOLD * strip.pageSize) {
      if (way < 0) strip.onNextPageListener();
      else strip.onPrevPageListener();
    } else if (way !== 0) strip.scrollToCurrentPage();
  }

  private locate({ location }: Touch): number {
    return this.strip.convertToNodeSpace(location)[this.strip.axis];
  }
}
