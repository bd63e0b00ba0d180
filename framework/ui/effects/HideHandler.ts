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

/** Kinds of hiding: over the nearer edge of the screen, by shrinking, or by fading. */
export const SCALE_ANIMATION = 2;
export const OPACITY_ANIMATION = 3;
export type HideKind = 0 | 1 | 2 | 3;

export interface SlideOptions {
  /** True to change without an animation. */
  instant?: boolean;
  /** Delay in seconds. */
  delay?: number;
  duration?: number;
  /** True to overshoot slightly. */
  easing?: boolean;
}

export interface HideOptions {
  direction?: HideKind;
  /** Position of the hidden node, if not beyond the nearer edge. */
  hidePosition?: Placement;
  baseOpacity?: number;
  /** Shows or hides the node in a way of its own, in place of the kinds above. */
  animate?: (isShow: boolean, options: SlideOptions) => void;
}

/** State of the animation at one end, for a kind of hiding. */
interface Pose {
  apply(): void;
  move(seconds: number): Action;
}

/** Hides and shows a node with an animation: menu bar items, side bars, persons of a dialogue. */
export class HideHandler {
  isShow = true;
  /** While true, `show` and `hide` only store the request. */
  paused = false;
  originalPosition?: Point;
  hidePosition?: Point;

  private initialized = false;
  private hideTimeout?: ReturnType<typeof setTimeout>;
  private callbackTimeout?: ReturnType<typeof setTimeout>;

  /** Both do nothing after the node's clean-up. */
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

  /** Called when the node gets a parent. Its current position becomes the visible one. */
  init(): void {
    if (this.initialized) return;
    this.initialized = true;
    this.settle(this.target.originalPosition);
  }

  /** Takes the node's current position as the visible one. Call it when the scene has placed the node again. */
  settle(home: Point = this.target.getPosition()): void {
    this.originalPosition = { ...home };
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

  /** Shows the node for two seconds. Calls back after half a second. */
  showForDuration(callback: () => void = noop): void {
    this.clearTimeouts();
    this.show();
    this.callbackTimeout = setTimeout(callback, 500);
    this.postpone(2000);
  }
  /** Delays a pending hide. */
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

  private animate(slide: SlideOptions): void {
    const { target, isShow, options } = this;
    if (options.animate) {
      options.animate(isShow, slide);
      return;
    }
    const { instant, delay = 0, duration = isShow ? 0.3 : 0.15, easing } = slide;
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

  /** The node's position mirrored at the nearer edge of the screen is always outside it. */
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

/** Gives a node a `hideHandler`. */
export function makeHideable(node: Node, direction: HideKind = HORIZONTAL, options: HideOptions = {}): HideHandler {
  return new HideHandler(node, { ...options, direction });
}
