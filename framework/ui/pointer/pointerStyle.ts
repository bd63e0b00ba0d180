import { styleTable } from '../../core/styles/styles';

export const pointerStyle = styleTable('Pointer', {
  /** How far a finger moves before a drag begins. */
  DRAG_MIN_DIST: 5,
  /** How far it may move, across plus up, for a tap to count as one. */
  ignoreOnTouchMovedThreshold: 30,
  scale: { pressed: 0.97, hovered: 1.03 },
});
