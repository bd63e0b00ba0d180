import { type Listening, listenTouch, type Node, type Point, type Touch } from '../../../engine';
import { throttle } from '../../core/time/throttle';
import { ScrollTakeover } from '../scroll/ScrollTakeover';
import { addInteractiveScale } from './applyInteractiveScale';
import type { PointerTarget } from './PointerTarget';
import { pointerStyle } from './pointerStyle';
import { isInsideScrollView, targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';

export interface ClickOptions {
  /** Milliseconds in which a second click doesn't count. */
  clickThrottle?: number;
  noThrottle?: boolean;
  /** The touch goes to nobody behind; true by default. */
  swallowTouches?: boolean;
  /** A finger that moves on means something else than a click. */
  ignoreOnTouchMoved?: boolean;
  ignoreOnTouchMovedThreshold?: number;
  /** The node shrinks a little while it is pressed. */
  useInteractiveScale?: boolean;
  /** Touches are taken only while it answers true. */
  filter?: () => boolean;
}

/** Calls the handler when a finger comes down on the node and is lifted there. */
export function onClick(node: Node, handler: (point: Point) => void, options: ClickOptions = {}): Listening {
  const {
    clickThrottle = throttles.CLICK_THROTTLE,
    noThrottle,
    swallowTouches = true,
    ignoreOnTouchMoved,
    ignoreOnTouchMovedThreshold = pointerStyle.ignoreOnTouchMovedThreshold,
    useInteractiveScale,
    filter = () => true,
  } = options;
  const click = noThrottle ? handler : throttle(clickThrottle, handler);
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

  return listenTouch(node, {
    swallow: swallowTouches,
    onBegan({ location }: Touch) {
      if (!node.isDisplayed() || !filter() || !isInsideScrollView(node, location)) return false;
      if (!targetContainPoint(node, node.convertToNodeSpace(location))) return false;
      isArmed = true;
      press(true);
      return true;
    },
    onMoved(touch) {
      if (swallowTouches && scrolling.move(touch)) {
        if (isArmed) press(false);
        isArmed = false;
      }
      if (!ignoreOnTouchMoved) return;
      const { location, startLocation } = touch;
      const distance = Math.abs(location.x - startLocation.x) + Math.abs(location.y - startLocation.y);
      if (distance > ignoreOnTouchMovedThreshold) isArmed = false;
    },
    onEnded(touch) {
      if (scrolling.end(touch)) return;
      press(false);
      const point = node.convertToNodeSpace(touch.location);
      if (isArmed && targetContainPoint(node, point)) click(point);
    },
    onCancelled(touch) {
      if (!scrolling.end(touch)) press(false);
    },
  });
}
