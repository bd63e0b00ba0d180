import {
  type Action,
  backIn,
  backOut,
  director,
  ease,
  fadeTo,
  hide,
  moveTo,
  type Node,
  type Placement,
  type Point,
  scaleTo,
  sequence,
  delay as wait,
} from '../../../engine';
import { noop } from '../../core/noop';
import { HORIZONTAL, VERTICAL } from '../layout/arrangeWithMargins';

/** How a node gets out of the way: over the nearer edge of the screen, or by shrinking or fading. */
export const SCALE_ANIMATION = 2;
export const OPACITY_ANIMATION = 3;
export type HideKind = 0 | 1 | 2 | 3;

export interface SlideOptions {
  /** Without any motion. */
  instant?: boolean;
  /** Seconds until the motion begins. */
  delay?: number;
  duration?: number;
  /** With a little swing. */
  easing?: boolean;
}

export interface HideOptions {
  direction?: HideKind;
  /** Where a hidden node stands, when it isn't beyond the nearer edge. */
  hidePosition?: Placement;
  baseOpacity?: number;
}

/** The state of a motion that depends on its kind: what it shows at rest and how it gets there. */
interface Pose {
  apply(): void;
  move(seconds: number): Action;
}

/** Hides a node and shows it again: menu bar items, side bars, persons of a dialogue. */
export class HideHandler {
  isShow = true;
  /** While paused, `show` and `hide` only remember what was asked. */
  paused = false;
  originalPosition?: Point;
  hidePosition?: Point;

  private initialized = false;
  private hideTimeout?: ReturnType<typeof setTimeout>;
  private callbackTimeout?: ReturnType<typeof setTimeout>;

  /** Once the node is gone, these do nothing. */
  readonly show: (options?: SlideOptions) => void;
  readonly hide: (options?: SlideOptions) => void;

  constructor(
    private readonly target: Node,
    private readonly options: HideOptions = {},
  ) {
    this.show = target.createListener((slide = {}) => this.turn(true, slide));
    this.hide = target.createListener((slide = {}) => this.turn(false, slide));
    target.hideHandler = this;
    if (target.parent) this.init();
  }

  /** Called when the node has got a parent: where it stands now is its home. */
  init(): void {
    if (this.initialized) return;
    this.initialized = true;
    const { target } = this;
    this.originalPosition = { ...(target.originalPosition ?? target.getPosition()) };
    this.hidePosition = this.findHidePosition(this.originalPosition);
    if (!this.paused) this.animate({ instant: true });
  }

  isShown(): boolean {
    return this.isShow;
  }
  toggle(flag: boolean, options?: SlideOptions): void {
    if (flag) this.show(options);
    else this.hide(options);
  }

  /** Shows the node for two seconds; the callback comes after half a second. */
  showForDuration(callback: () => void = noop): void {
    this.clearTimeouts();
    this.show();
    this.callbackTimeout = setTimeout(callback, 500);
    this.postpone(2000);
  }
  /** Keeps a node longer that would soon hide by itself. */
  postponeHiding(milliseconds: number): void {
    if (this.hideTimeout !== undefined) this.postpone(milliseconds);
  }
  clearTimeouts(): void {
    clearTimeout(this.hideTimeout);
    clearTimeout(this.callbackTimeout);
    this.hideTimeout = undefined;
    this.callbackTimeout = undefined;
  }

  pauseHideHandler(): void {
    this.paused = true;
  }
  resumeHideHandler(): void {
    this.paused = false;
  }

  private postpone(milliseconds: number): void {
    clearTimeout(this.hideTimeout);
    this.hideTimeout = setTimeout(() => {
      this.hide();
      this.clearTimeouts();
    }, milliseconds);
  }

  private turn(isShow: boolean, slide: SlideOptions): void {
    if (isShow === this.isShow && !slide.instant) return;
    this.isShow = isShow;
    if (!this.initialized || this.paused) return;
    if (isShow) this.clearTimeouts();
    this.animate(slide);
  }

  private animate({ instant, delay = 0, duration = this.isShow ? 0.3 : 0.15, easing }: SlideOptions): void {
    const { target, isShow } = this;
    const pose = this.getPose();
    target.stopAllActions();
    if (instant) {
      pose.apply();
      target.visible = isShow;
      return;
    }
    if (isShow) target.visible = true;
    const motion = pose.move(duration);
    const eased = easing ? ease(motion, isShow ? backOut : backIn) : motion;
    target.runAction(isShow ? sequence(wait(delay), eased) : sequence(wait(delay), eased, hide()));
  }

  private getPose(): Pose {
    const { target, isShow, options } = this;
    if (options.direction === SCALE_ANIMATION) {
      const scale = isShow ? (target.baseScale ?? 1) : 0;
      return { apply: () => target.setScale(scale), move: (seconds) => scaleTo(seconds, scale) };
    }
    if (options.direction === OPACITY_ANIMATION) {
      const opacity = isShow ? (options.baseOpacity ?? 255) : 0;
      const apply = () => {
        target.opacity = opacity;
      };
      return { apply, move: (seconds) => fadeTo(seconds, opacity) };
    }
    const { x, y } = (isShow ? this.originalPosition : this.hidePosition)!;
    return { apply: () => target.setPosition(x, y), move: (seconds) => moveTo(seconds, x, y) };
  }

  /** Mirrored over the nearer edge of the screen, the node is surely out of sight. */
  private findHidePosition(home: Point): Point {
    const { target, options } = this;
    if (options.hidePosition) return target.calculatePositionRound(options.hidePosition) as Point;
    const world = target.parent!.convertToWorldSpace(home);
    const { width, height } = director.size;
    const toEdge = (place: number, size: number) => (place > size / 2 ? size : 0) - place;
    if (options.direction === VERTICAL) return { x: home.x, y: home.y + 2 * toEdge(world.y, height) };
    return { x: home.x + 2 * toEdge(world.x, width), y: home.y };
  }
}

/** Lets a node hide and show itself through its `hideHandler`. */
export function makeHideable(node: Node, direction: HideKind = HORIZONTAL, options: HideOptions = {}): HideHandler {
  return new HideHandler(node, { ...options, direction });
}
