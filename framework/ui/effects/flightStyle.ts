import { styleTable } from '../../core/styles/styles';

export const flightStyle = styleTable('UI', {
  /** Height of jumps. */
  jumpAnimation: { h: 200 },
  /** Distance of the jump out of the source, before the flight to the counter. */
  jumpCollectAnimation: { dist: { x: 100, y: -100 } },
  /** Sideways distance of the curve to a counter. */
  collectAnimation: { bezierX: 700 },
  /** Distance that a number rises, and the gap between it and its icon. */
  delta: { y: 20, icon: { margin: 5 } },
});
