import { type Listening, listenTouch, type Node, type Point, type Touch } from '../../../engine';
import { ScrollTakeover } from '../scroll/ScrollTakeover';
import { addInteractiveScale } from './applyInteractiveScale';
import { hasMoved } from './hasMoved';
import type { PointerTarget } from './PointerTarget';
import { isInsideScrollView, targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';
import { throttleTouches } from './throttleTouches';

export interface ClickOptions {
  /** Shortest time between two clicks in milliseconds. */
  clickThrottle?: number;
  noThrottle?: boolean;
  /** True to hide the touch from nodes behind; true by default. */
  swallowTouches?: boolean;
  /** True to ignore clicks in which the pointer has moved. */
  ignoreOnTouchMoved?: boolean;
  ignoreOnTouchMovedThreshold?: number;
  /** True to shrink the node while it is pressed. */
  useInteractiveScale?: boolean;
  /** Touches are claimed only while this returns true. */
  filter?: () => boolean;
  /** While this returns false, touches are claimed but don't click. */
  isReady?: (touch: Touch) => boolean;
}

/** Calls back when a touch starts and ends on the node. The node may slide away from under a finger that rests. */
export function onClick(node: Node, handler: (point: Point) => void, options: ClickOptions = {}): Listening {
  const {
    clickThrottle = throttles.CLICK_THROTTLE,
    noThrottle,
    swallowTouches = true,
    ignoreOnTouchMoved,
    ignoreOnTouchMovedThreshold,
    useInteractiveScale,
    filter = () => true,
    isReady = () => true,
  } = options;
  const click = throttleTouches(noThrottle ? 0 : clickThrottle, handler);
  const target: PointerTarget = node;
  const scrolling = new ScrollTakeover(node);
  let isArmed = false;
  if (useInteractiveScale) addInteractiveScale(target);

  const press = (isPressed: boolean): void => {
    if (isPressed) target.onTouchBegan?.();
    else target.onTouchEnded?.();
    if (!useInteractiveScale) return;
    target.isTouchBegan = isPressed;
    target.applyInteractiveScale!();
  };

  const isResting = (touch: Touch): boolean => !hasMoved(touch, ignoreOnTouchMovedThreshold);

  const canTap = ({ location }: Touch): boolean => node.isDisplayed() && filter() && isInsideScrollView(node, location);

  return listenTouch(node, {
    swallow: swallowTouches,
    canTap,
    onBegan(touch) {
      const isHit = touch.missedTarget === node || targetContainPoint(node, node.convertToNodeSpace(touch.location));
      if (!isHit || !canTap(touch)) return false;
      if (swallowTouches) scrolling.begin(touch);
      isArmed = isReady(touch);
      if (isArmed) press(true);
      return true;
    },
    onMoved(touch) {
      if (swallowTouches && scrolling.move(touch)) {
        if (isArmed) press(false);
        isArmed = false;
      }
      if (ignoreOnTouchMoved && !isResting(touch)) isArmed = false;
    },
    onEnded(touch) {
      if (scrolling.end(touch)) return;
      press(false);
      if (!isArmed || scrolling.isDisturbed(touch)) return;
      const point = node.convertToNodeSpace(touch.location);
      if (isResting(touch) || targetContainPoint(node, point)) click(touch, point);
    },
    onCancelled(touch) {
      if (!scrolling.end(touch)) press(false);
    },
  });
}
