import { type Listening, listenTouch, type Node, type Touch } from '../../../engine';
import { noop } from '../../core/noop';
import { throttle } from '../../core/time/throttle';
import { pointerStyle } from './pointerStyle';
import { targetContainPoint } from './targetContainPoint';
import { throttles } from './throttles';

/** Distance of the pointer from the start of the touch. */
export interface DragInfo {
  dx: number;
  dy: number;
  touch: Touch;
}

export interface DragOptions {
  /** Distance before the drag begins. With 0, a tap is a drag too. */
  dragMinDist?: number;
  onTouchBegan?(touch: Touch): void;
  /** Returns true when the drag may begin. Called for every move until then. */
  onDragStart?(): boolean;
  /** Throttled, but always called for the last position. */
  onDragMove?(info: DragInfo): void;
  onDragEnd?(info: DragInfo): void;
  /** True to move the node with the pointer. */
  followPointer?: boolean;
  /** True to hide the touch from nodes behind; false by default. */
  swallowTouches?: boolean;
}

/** Calls back for drags that start on the node. */
export function onDrag(node: Node, options: DragOptions): Listening {
  const { dragMinDist = pointerStyle.DRAG_MIN_DIST, followPointer, swallowTouches = false } = options;
  const { onDragStart = () => true, onDragMove = noop, onDragEnd = noop } = options;
  const moveNowAndThen = throttle(throttles.DRAG_THROTTLE, onDragMove);
  let isDragging = false;

  const infoOf = (touch: Touch): DragInfo => {
    const { location, startLocation } = touch;
    return { dx: location.x - startLocation.x, dy: location.y - startLocation.y, touch };
  };

  // A drag that the system cancels ends normally, so that the dragged thing is dropped.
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
