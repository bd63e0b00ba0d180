import {
  type Action,
  call,
  delay,
  fadeIn,
  fadeOut,
  instant,
  moveBy,
  moveTo,
  Node,
  type Point,
  removeSelf,
  repeatForever,
  rotateTo,
  Sprite,
  scaleTo,
  sequence,
  show,
  spawn,
} from '../../../engine';
import { noop } from '../../core/noop';
import type { Color } from '../../core/styles/Color';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Path } from '../../ui/widgets/Path';

export const fingerStyle = styleTable('FingerView', {
  /** Distance above its target at which the hand appears and disappears. */
  dy: 50,
  /** Units per second. */
  moveSpeed: 500,
  /** Distance of the fingertip from the middle of the ring that it spreads, to the right. */
  deltaXforCircle: 0,
});

const TRAIL_WIDTH = 15;
/** In milliseconds. */
const TRAIL_FADE = 400;
/** Seconds between two updates of the trail. */
const TRAIL_STEP = 0.02;

/** Position of the fingertip in the image, as fractions of its size. */
const ANCHOR_POINT = { x: 0.1, y: 0.9 };
const UNPRESSED_ANGLE = -7;
const PRESSED_ANGLE = 0;

export interface StandardLoopOptions {
  /** Pause in seconds: after each round, before it with `delayOnBegin`, or both with `delayOnBeginAndFinish`. */
  delay?: number;
  delayOnBegin?: boolean;
  delayOnBeginAndFinish?: boolean;
  fadeInPosition?: Point;
  fadeInStartPosition?: Point;
  /** Number of presses in a round. */
  loops?: number;
  /** True to remove the hand after the first round. */
  runOnce?: boolean;
  onIterationFinish?: () => void;
}

export interface FingerOptions {
  /** Colour of the trail that the pressed finger leaves; none without it. */
  pathColor?: Color;
  /** Image in place of the hand. */
  image?: string;
  /** Name of a HUD control; the hand is visible only together with it. */
  control?: string;
  /** Seconds between the control's appearance and the hand's. */
  showDelay?: number;
}

/**
 * The hand that shows where to tap or drag. Queue its steps, then run them:
 * `finger.fadeIn(place).press().moveTo(other).unPress().fadeOut().runOnce()`. Positions are relative to the node. Only
 * one hand is visible: the last one that was started.
 */
export class FingerView extends Node {
  private static current?: FingerView;

  /** The place that the finger presses and, for a drag, those to which it moves, in the node's space. */
  readonly places: Point[] = [];
  private readonly hand: Sprite;
  private steps: Action[] = [];
  /** Position after the queued steps. */
  private place: Point = { x: 0, y: 0 };
  private isPressed = false;
  private readonly trail?: Path;

  constructor(scale = 1, { pathColor, image, control, showDelay = 0 }: FingerOptions = {}) {
    super();
    this.hand = new Sprite(image ?? '@finger#frame#tutorial_hand_png');
    this.zOrder = 100;
    this.setScale(scale);
    if (pathColor) this.trail = this.createTrail(pathColor);
    this.hand.setAnchorPoint(ANCHOR_POINT.x, ANCHOR_POINT.y);
    this.hand.opacity = 0;
    this.addChild(this.hand);
    if (control) this.followControl(control, showDelay);
  }

  /** Distance from the fingertip to the right side of the hand. */
  get reach(): number {
    return (1 - ANCHOR_POINT.x) * this.hand.width * this.scaleX;
  }

  private followControl(name: string, showDelay: number): void {
    const listener = this.createListener((isVisible: boolean) => {
      this.stopAllActions();
      this.visible = isVisible && showDelay === 0;
      if (isVisible && showDelay > 0) this.runAction(sequence(delay(showDelay), show()));
    });
    quarvel.metha.registerControl(name, listener);
  }

  // ——— Steps ———

  delay(seconds: number): this {
    return this.add(delay(seconds));
  }

  /** Appears, by default from above. */
  fadeIn(place: Point, start: Point = { x: place.x, y: place.y + fingerStyle.dy }): this {
    const begin = instant(() => {
      const { hand } = this;
      hand.opacity = 0;
      hand.setScale(1);
      hand.rotation = UNPRESSED_ANGLE;
      hand.setPosition(start.x, start.y);
    });
    this.place = place;
    this.places.push(place);
    return this.add(begin, spawn(this.slide(0.3, place), fadeIn(0.3)));
  }

  fadeOut(): this {
    return this.add(spawn(moveBy(0.3, 0, -fingerStyle.dy), fadeOut(0.3)));
  }

  moveTo(place: Point): this {
    const seconds = Math.hypot(place.x - this.place.x, place.y - this.place.y) / fingerStyle.moveSpeed;
    this.place = place;
    this.add(this.slide(seconds, place));
    if (!this.isPressed) return this;
    this.places.push(place);
    return this.add(instant(() => this.trail?.push(place)));
  }

  /** With `noCircle`, no ring spreads from the fingertip. */
  press({ noCircle = false } = {}): this {
    const { place } = this;
    this.isPressed = true;
    return this.add(
      instant(() => {
        this.trail?.reset();
        this.trail?.push(place);
      }),
      spawn(rotateTo(0.2, PRESSED_ANGLE), scaleTo(0.2, 0.7)),
      instant(() => {
        if (!noCircle) this.showCircle(place);
      }),
    );
  }

  unPress(): this {
    this.isPressed = false;
    return this.add(
      instant(() => this.trail?.animateFadeOut(TRAIL_FADE)),
      spawn(rotateTo(0.2, UNPRESSED_ANGLE), scaleTo(0.2, 1)),
    );
  }

  /** Presses the current position several times, with a pause in seconds before and after each press. */
  addPressLoops(count: number, pause = 0.1): this {
    for (let loop = 0; loop < count; loop++) this.delay(0.1).press().delay(pause).unPress();
    return this;
  }

  /** Adds a step of the caller's own for the hand. */
  addAction(step: Action): this {
    return this.add(step);
  }

  /** Empties the queue. A running hand goes on. */
  clearActions(): this {
    this.steps = [];
    return this;
  }

  /** Returns the hand's position within the node. */
  getFingerPosition(): Point {
    return this.hand.getPosition();
  }

  // ——— Running them ———

  /** Repeats the steps endlessly. */
  run(onIterationFinish = noop): void {
    this.start(repeatForever(sequence(...this.steps, call(onIterationFinish))));
  }

  /** Runs the steps once. The hand then waits for further steps. */
  runOnce(onFinish = noop): void {
    const { steps } = this;
    this.clearActions();
    this.start(sequence(...steps, call(onFinish)));
  }

  /** Presses a position several times, pauses and repeats. */
  standardLoop(options: StandardLoopOptions = {}): void {
    const { delay: rest = 1, loops = 2, fadeInPosition = { x: 0, y: 0 }, fadeInStartPosition } = options;
    const { delayOnBeginAndFinish, delayOnBegin = delayOnBeginAndFinish } = options;
    if (delayOnBegin) this.delay(rest);
    this.fadeIn(fadeInPosition, fadeInStartPosition);
    this.addPressLoops(loops, loops === 1 ? 0.3 : 0.1).fadeOut();
    if (!delayOnBegin || delayOnBeginAndFinish) this.delay(rest);
    const { onIterationFinish = noop } = options;
    const leave = () => {
      this.removeFromParent();
      onIterationFinish();
    };
    if (options.runOnce) this.runOnce(leave);
    else this.run(onIterationFinish);
  }

  /** Removes the hand before it has finished. */
  leave(): void {
    this.hand.stopAllActions();
    this.runAction(sequence(fadeOut(0.2), removeSelf()));
  }

  override onCleanup(): void {
    super.onCleanup();
    if (FingerView.current === this) FingerView.current = undefined;
  }

  private add(...steps: Action[]): this {
    this.steps.push(...steps);
    return this;
  }

  private slide(seconds: number, { x, y }: Point): Action {
    return moveTo(seconds, x + fingerStyle.deltaXforCircle, y);
  }

  private start(action: Action): void {
    if (FingerView.current !== this) FingerView.current?.removeFromParent();
    FingerView.current = this;
    this.hand.runAction(action);
  }

  private createTrail(color: Color): Path {
    const trail = new Path(color, TRAIL_WIDTH);
    const follow = call(() => trail.draw(this.hand.getPosition()));
    trail.runAction(repeatForever(sequence(delay(TRAIL_STEP), follow)));
    this.addChild(trail, -1);
    return trail;
  }

  private showCircle({ x, y }: Point): void {
    const circle = new Sprite('@finger#frame#tutorial_click_png');
    circle.setPosition(x, y);
    circle.setScale(0);
    this.addChild(circle, -1);
    circle.runAction(spawn(scaleTo(0.5, 1), sequence(delay(0.2), fadeOut(0.3), removeSelf())));
  }
}
