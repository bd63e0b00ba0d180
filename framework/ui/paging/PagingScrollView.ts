import {
  call,
  delay,
  director,
  type Easing,
  ease,
  listenMouse,
  listenTouch,
  moveTo,
  Node,
  type Point,
  sequence,
  type Touch,
} from '../../../engine';
import { gameHas } from '../../core/config/features';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { getSceneOffsetY } from '../scene/getSceneOffsetY';
import { scrollHandlerStyle } from '../scroll/ScrollHandler';
import { WheelSpeed } from '../scroll/WheelSpeed';
import { FreeDrag } from './FreeDrag';
import { PageDrag } from './PageDrag';
import { type PagingStyle, pagingScrollStyle } from './pagingStyle';

/** A page of the strip. */
export interface Page extends Node {
  readonly pageNo: number;
  /** Called when the page is added. */
  onShow?(): void;
}

export interface PagingOptions {
  styles: PagingStyle;
  pageWidth: number;
  pageHeight: number;
  amountPages?: number;
  beginPage?: number;
  swallowTouches?: boolean;
  noWheelScroll?: boolean;
}

export interface PageScrollOptions {
  page?: number;
  instant?: boolean;
  withSound?: boolean;
  isSlow?: boolean;
}

/** Moves the strip with a touch: freely, or page by page. */
export interface StripDrag {
  /** Returns false to ignore the touch. */
  press(touch: Touch): boolean;
  move(touch: Touch): void;
  release(touch: Touch): void;
}

const PAGE_SECONDS = 0.25;
const WHEEL_SECONDS = 0.3;
/** The smallest drag that moves the strip, as a fraction of a page. */
const MOVE_THRESHOLD = 0.01;
/** Differences below this are rounding errors. */
const NEAR = 0.000001;
/** Distance of shifted pages from their usual place, as a fraction of a page. */
const PAGE_SHIFT = 0.167;
/** Fraction of a vertical view below the point that `scrollToPositionInPage` shows. */
const LOWER_PART = 0.3;

/**
 * A strip of pages that the player drags, page by page or freely. It shows only the pages that can be seen. Positions
 * are those of the strip along its axis: the higher the page, the lower the position.
 */
export class PagingScrollView extends Node {
  readonly container = new Node();
  currentPage: number;
  /** True during a drag or an animation of the strip. */
  isMoving = false;
  /** Called when the player turns the page. The owner scrolls to the new one. */
  onNextPageListener: () => void = noop;
  onPrevPageListener: () => void = noop;
  onScrolledToCurrentPage: () => void = noop;

  /** True when the strip always stops at a page. */
  readonly autoScroll: boolean;
  readonly axis: 'x' | 'y';
  /** True when the player can't push the strip aside. */
  readonly isStraight: boolean;
  readonly pageSize: number;
  readonly firstOffset: number;
  private readonly amountPages: number;
  private readonly visiblePages: number;
  private readonly wheel = new WheelSpeed(scrollHandlerStyle);
  /** The part of the view's axis that the window shows. */
  private seen = { low: 0, high: 0 };
  private shownPosition?: number;

  constructor(options: PagingOptions) {
    super();
    const { styles, pageWidth, pageHeight, amountPages = 0, beginPage = 0 } = options;
    const { direction, visiblePages, noAutoScroll } = styles;
    this.autoScroll = !noAutoScroll;
    this.isStraight = styles.horizontalScrollDisabled ?? false;
    this.axis = direction === 'horizontal' ? 'x' : 'y';
    this.pageSize = this.axis === 'x' ? pageWidth : pageHeight;
    this.visiblePages = visiblePages;
    this.firstOffset = styles.firstOffset ?? (visiblePages > 1 ? this.pageSize / 2 : 0);
    this.amountPages = amountPages;
    this.currentPage = beginPage;
    this.addChild(this.container);
    this.listen(options);
    this.scheduleUpdate();
  }

  override onEnter(): void {
    super.onEnter();
    const { width, height } = director.size;
    const { axis } = this;
    this.seen = {
      low: this.convertToNodeSpace({ x: 0, y: 0 })[axis],
      high: this.convertToNodeSpace({ x: width, y: height })[axis],
    };
    this.showPages();
  }

  /** Hides pages that have left the window. */
  override update(): void {
    if (this.position === this.shownPosition) return;
    this.showPages();
    if (!this.autoScroll) this.countPage();
  }

  // ——— Pages ———

  addPage(page: Page): void {
    this.container.addChild(page);
    page.onShow?.();
    this.showPages();
  }

  getPages(): readonly Page[] {
    return this.container.children.filter((node): node is Page => 'pageNo' in node);
  }

  getVisiblePages(): readonly Page[] {
    return this.getPages().filter(({ visible }) => visible);
  }

  /** False for a page that stays hidden although it is in the window. */
  protected canShow(_page: Page): boolean {
    return true;
  }

  protected showPages(): void {
    const { position, pageSize, seen } = this;
    this.shownPosition = position;
    for (const node of this.container.children) {
      if (!('pageNo' in node)) continue;
      const start = position + (node as Page).pageNo * pageSize;
      const isInWindow = start < seen.high - NEAR && start + pageSize > seen.low + NEAR;
      node.visible = isInWindow && this.canShow(node as Page);
    }
  }

  /** Updates `currentPage` when another page has reached the middle of the view, and calls the listener. */
  private countPage(): void {
    const place = Math.max(0, -this.position) / this.pageSize;
    const page = quarvel.config.rpg ? Math.floor(place) + 1 : Math.round(place);
    const { currentPage } = this;
    if (page === currentPage) return;
    this.currentPage = page;
    if (page > currentPage) this.onNextPageListener();
    else this.onPrevPageListener();
  }

  // ——— Positions ———

  get position(): number {
    return this.container[this.axis];
  }
  set position(position: number) {
    this.container[this.axis] = position;
  }

  getScrollLength(): number {
    const length = (this.amountPages - this.visiblePages) * this.pageSize;
    if (this.axis === 'x') return length;
    return length + pagingScrollStyle.comingSoonExtraLength[quarvel.wideMode.mode] - 2 * getSceneOffsetY();
  }

  getPagePosition(page = this.currentPage): number {
    const position = 0 - page * this.pageSize;
    return this.visiblePages > 1 ? this.limit(position + this.firstOffset) : position;
  }

  limit(position: number): number {
    return Math.min(this.firstOffset, Math.max(-this.getScrollLength(), position));
  }

  // ——— Scrolling ———

  /** Moves the strip with the finger. It stops at both ends. */
  dragTo(position: number, start: number): void {
    if (Math.abs(position - this.limit(position)) > NEAR) {
      this.isMoving = false;
      return;
    }
    if (Math.abs(position - start) > MOVE_THRESHOLD * this.pageSize) this.isMoving = true;
    if (!this.isMoving) return;
    quarvel.audio.playSound(pagingScrollStyle.sound);
    this.position = position;
  }

  /** Moves the strip by itself. */
  glideTo(position: number, seconds: number, { easing, pause = 0, done = noop }: GlideOptions = {}): void {
    const { container, axis } = this;
    const place = { x: 0, y: 0, [axis]: position };
    const move = moveTo(seconds, place.x, place.y);
    const finish = call(() => {
      this.isMoving = false;
      done();
    });
    this.stop();
    this.isMoving = true;
    container.runAction(sequence(delay(pause), easing ? ease(move, easing) : move, finish));
  }

  /** Stops a running movement where it is. */
  stop(): void {
    this.container.stopAllActions();
    this.isMoving = false;
  }

  scrollToCurrentPage({ page, instant, withSound, isSlow }: PageScrollOptions = {}): void {
    const target = this.getPagePosition(page);
    if (instant) {
      this.position = target;
      this.onScrolledToCurrentPage();
      return;
    }
    if (withSound) quarvel.audio.playSound('@main#url#window_effect');
    const shift = withSound && gameHas('shiftedPages') ? PAGE_SHIFT * this.pageSize : 0;
    const seconds = isSlow ? pagingScrollStyle.slowScroll.seconds : PAGE_SECONDS;
    const done = () => {
      // A slow device can scroll in a single frame: count the new page before the listener asks for it.
      this.update();
      this.onScrolledToCurrentPage();
    };
    this.glideTo(target + shift, seconds, { done });
  }

  /** Brings a point into the middle, or the lower part, of the view. `point` is relative to the page's centre. */
  scrollToPositionInPage(point: Point, { instant = false } = {}): void {
    const position = this.findPosition(point);
    if (instant) this.position = position;
    else this.glideTo(position, 1, { pause: 1 });
  }

  /** Returns the strip's position at which `scrollToPositionInPage` ends. */
  protected findPosition(point: Point, page = this.currentPage): number {
    const { axis, pageSize } = this;
    const length = axis === 'x' ? this.width : this.height;
    const place = (page + 0.5) * pageSize + point[axis];
    return this.limit(length * (axis === 'x' ? 0.5 : LOWER_PART) - place);
  }

  // ——— Input ———

  private listen({ swallowTouches, noWheelScroll }: PagingOptions): void {
    const drag: StripDrag = this.autoScroll ? new PageDrag(this) : new FreeDrag(this);
    let followed: Touch | undefined;
    const release = (touch: Touch) => {
      if (touch !== followed) return;
      followed = undefined;
      drag.release(touch);
    };
    listenTouch(this, {
      swallow: Boolean(swallowTouches),
      onBegan: (touch) => {
        if (followed || quarvel.metha.isFocused() || !this.hasTouch(touch) || !drag.press(touch)) return false;
        followed = touch;
        return true;
      },
      onMoved: (touch) => {
        if (touch === followed) drag.move(touch);
      },
      onEnded: release,
      onCancelled: release,
    });
    if (!noWheelScroll) listenMouse(this, { onWheel: ({ wheel }) => this.turnWheel(wheel) });
  }

  /** Moves the strip with the mouse wheel. Reversed for a vertical strip, whose first page is at the bottom. */
  private turnWheel(value: number): void {
    const { metha, windows } = quarvel;
    if (this.isMoving || windows.isActive() || metha.isFocused() || !this.wheel.roll(value)) return;
    const isForward = this.axis === 'x' ? value < 0 : value > 0;
    if (this.autoScroll) {
      if (isForward) this.onNextPageListener();
      else this.onPrevPageListener();
      return;
    }
    const step = pagingScrollStyle.wheelScrollSpeed * (isForward ? -1 : 1);
    quarvel.audio.playSound(pagingScrollStyle.sound);
    this.glideTo(this.limit(this.position + step), WHEEL_SECONDS);
  }
}

interface GlideOptions {
  easing?: Easing;
  /** Seconds before the movement. */
  pause?: number;
  done?: () => void;
}
