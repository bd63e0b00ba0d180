import { listenTouch, type NineSlice, Node, type Touch } from '../../../engine';
import { Color } from '../../core/styles/Color';
import { styleTable } from '../../core/styles/styles';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import { Scale9Rect } from '../sprites/getScale9Insets';
import type { ScrollView } from './ScrollView';

export interface ScrollBarPadding {
  /** Distance of the track's ends from the view's corners. */
  cornerPadding?: number;
  /** Distance of the bar from the view's edge. */
  sidePadding?: number;
}

export const scrollBarStyle = styleTable('ScrollBar', {
  image: '@scrollbar#frame#scrollbar_png',
  color: new Color(52, 65, 87),
  barWidth: 12,
  cornerPadding: 20,
  sidePadding: 20,
  opacity: 102,
  autoHide: { duration: 0.2 },
});

/** Shows the visible part of the content, and scrolls when it is dragged. */
export class ScrollBar extends Node {
  private readonly bar: NineSlice;
  private readonly side: 'width' | 'height';
  private cornerMargin = scrollBarStyle.cornerPadding;
  private sideMargin = scrollBarStyle.sidePadding;
  private isAutoHiding = false;
  private isTouching = false;
  private hideTimeLeft = 0;

  constructor(
    private readonly scroll: ScrollView,
    private readonly axis: 'x' | 'y',
    padding: ScrollBarPadding = {},
  ) {
    super();
    this.side = axis === 'x' ? 'width' : 'height';
    this.bar = createScale9Sprite(scrollBarStyle.image, Scale9Rect.TwoPixelXY);
    this.bar.setAnchorPoint(0.5, 0);
    this.bar.color = scrollBarStyle.color.hex;
    this.bar.opacity = scrollBarStyle.opacity;
    if (axis === 'x') this.rotation = 90;
    this.addChild(this.bar);
    this.setPadding(padding);
    listenTouch(this.bar, {
      onBegan: (touch) => this.visible && this.bar.hasTouch(touch) && this.grab(),
      onMoved: (touch) => this.drag(touch),
      onCancelled: () => this.onTouchEnded(),
    });
    this.scheduleUpdate();
  }

  setPadding({ cornerPadding, sidePadding }: ScrollBarPadding): void {
    this.cornerMargin = cornerPadding ?? scrollBarStyle.cornerPadding;
    this.sideMargin = sidePadding ?? scrollBarStyle.sidePadding;
    this.onScrolled();
  }

  /** Updates the bar's position and length. */
  onScrolled(): void {
    const { scroll, axis, side, cornerMargin, sideMargin } = this;
    if (this.isAutoHiding) {
      this.hideTimeLeft = scrollBarStyle.autoHide.duration;
      this.bar.opacity = scrollBarStyle.opacity;
    }
    const view = scroll[side];
    const content = scroll.getInnerContainer()?.[side] ?? 0;
    const past = Math.abs(scroll.scrollHandler.getHowMuchOutOfBoundary()[axis]);
    const room = Math.abs(view - 2 * cornerMargin);
    const length = Math.min(room, (room * view) / (content * scroll.zoom + 20 * past));
    const way = scroll.max[axis] - scroll.min[axis];
    const fraction = way > 0 ? (scroll.getContainerPosition()[axis] - scroll.min[axis]) / way : 0;
    const place = cornerMargin + (room - length) * Math.min(1, Math.max(0, fraction));
    this.bar.setContentSize(scrollBarStyle.barWidth, length);
    if (axis === 'x') this.setPosition(place, sideMargin);
    else this.setPosition(scroll.width - sideMargin, place);
  }

  setAutoHideEnabled(flag: boolean): void {
    this.isAutoHiding = flag;
    this.hideTimeLeft = 0;
    this.bar.opacity = flag ? 0 : scrollBarStyle.opacity;
  }
  onTouchBegan(): void {
    this.isTouching = true;
  }
  onTouchEnded(): void {
    this.isTouching = false;
    if (this.hideTimeLeft > 0) this.hideTimeLeft = scrollBarStyle.autoHide.duration;
  }

  override update(seconds: number): void {
    if (!this.isAutoHiding || this.isTouching || this.hideTimeLeft <= 0) return;
    this.hideTimeLeft = Math.max(0, this.hideTimeLeft - seconds);
    this.bar.opacity = (scrollBarStyle.opacity * this.hideTimeLeft) / scrollBarStyle.autoHide.duration;
  }

  private grab(): true {
    this.scroll.stopAutoScroll();
    return true;
  }

  private drag({ location, previousLocation }: Touch): void {
    const { scroll, axis, cornerMargin } = this;
    const way = scroll.convertToNodeSpace(location)[axis] - scroll.convertToNodeSpace(previousLocation)[axis];
    const room = scroll[this.side] - 2 * cornerMargin - this.bar.height;
    if (room > 0) scroll.scrollToPercent(((this[axis] + way - cornerMargin) / room) * 100);
  }
}
