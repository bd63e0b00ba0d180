import { styleTable } from '../../core/styles/styles';

export const pointerStyle = styleTable('Pointer', {
  /** Distance before a drag begins. */
  DRAG_MIN_DIST: 5,
  /** Largest distance, horizontal plus vertical, at which a touch still counts as a tap. */
  ignoreOnTouchMovedThreshold: 30,
  scale: { pressed: 0.97, hovered: 1.03 },
});
