import { styleTable } from '../../core/styles/styles';

export const flightStyle = styleTable('UI', {
  /** How high things jump. */
  jumpAnimation: { h: 200 },
  /** How far a thing jumps out of its source before it flies to its counter. */
  jumpCollectAnimation: { dist: { x: 100, y: -100 } },
  /** How far the way to a counter bends to the side. */
  collectAnimation: { bezierX: 700 },
  /** How far a number rises, and the gap between it and its picture. */
  delta: { y: 20, icon: { margin: 5 } },
});
