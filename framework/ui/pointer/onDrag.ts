import { type Listening, listenTouch, type Node, type Touch } from '../../../engine';
import { noop } from '../../core/noop';
import { throttle } from '../../core/time/throttle';
import { pointerStyle } from './pointerStyle';
import { targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';

/** How far the finger is from where it came down. */
export interface DragInfo {
  dx: number;
  dy: number;
  touch: Touch;
}

export interface DragOptions {
  /** How far the finger has to move first; with 0 a tap is a drag too. */
  dragMinDist?: number;
  onTouchBegan?(touch: Touch): void;
  /** Answers whether the drag may begin; asked again at every move until it may. */
  onDragStart?(): boolean;
  /** Called now and then on the way, and always with the last place. */
  onDragMove?(info: DragInfo): void;
  onDragEnd?(info: DragInfo): void;
  /** The node goes with the finger. */
  followPointer?: boolean;
  /** The touch goes to nobody behind; false by default. */
  swallowTouches?: boolean;
}

/** Tells of a finger that comes down on the node and pulls. */
export function onDrag(node: Node, options: DragOptions): Listening {
  const { dragMinDist = pointerStyle.DRAG_MIN_DIST, followPointer, swallowTouches = false } = options;
  const { onDragStart = () => true, onDragMove = noop, onDragEnd = noop } = options;
  const moveNowAndThen = throttle(throttles.DRAG_THROTTLE, onDragMove);
  let isDragging = false;

  const infoOf = (touch: Touch): DragInfo => {
    const { location, startLocation } = touch;
    return { dx: location.x - startLocation.x, dy: location.y - startLocation.y, touch };
  };

  // A drag that the system cuts off ends where it is: what was picked up must not hang in the air.
  const end = (touch: Touch): void => {
    if (!isDragging && dragMinDist !== 0) return;
    isDragging = false;
    const info = infoOf(touch);
    onDragMove(info);
    onDragEnd(info);
  };

  return listenTouch(node, {
    swallow: swallowTouches,
    onBegan(touch) {
      if (!node.isDisplayed() || !targetContainPoint(node, node.convertToNodeSpace(touch.location))) return false;
      options.onTouchBegan?.(touch);
      return true;
    },
    onMoved(touch) {
      const info = infoOf(touch);
      if (Math.hypot(info.dx, info.dy) < dragMinDist) return;
      if (!isDragging && !onDragStart()) return;
      isDragging = true;
      if (followPointer && node.parent) node.setPositionRound(node.parent.convertToNodeSpace(touch.location));
      moveNowAndThen(info);
    },
    onEnded: end,
    onCancelled: end,
  });
}
