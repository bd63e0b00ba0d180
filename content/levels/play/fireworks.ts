import { scatter, together, unseen } from '../../skeletons/effects/compose';
import { glow, sparkle } from '../../skeletons/effects/lights';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const colours = ['ff6b7d', '62c3ff', 'ffe27a', '9be15d', 'c79bff'];

/** A rocket that bursts, with an animation for each of five colours. */
export function fireworks(): Figure {
  const rocket = { name: 'rocket', at: [0, 0] as const, draw: glow, glow: true, size: 0.4, detail: 0.4 };
  const bursts = colours.map((colour, index) => {
    const options = { from: 10, start: 0.5, fall: 50, tints: [colour, 'ffffff'] };
    return together([
      scatter(`far${index}`, sparkle, { ...options, count: 16, reach: 210, seconds: 1.1, size: 1.7 }),
      scatter(`near${index}`, sparkle, { ...options, count: 9, reach: 110, seconds: 0.9, size: 1.2 }),
    ]);
  });
  const hidden = Object.assign({}, ...bursts.map(unseen));
  const rise = {
    move: '0:0,-420 0.5:0,0 1.7:0,0',
    size: '0:1 0.5:1 0.6:5 0.75:0 1.7:0',
    fade: '0:1 0.75:0.6 0.8:0 1.7:0',
  };
  return {
    width: 400,
    height: 400,
    parts: [rocket, ...bursts.flatMap(({ parts }) => parts)],
    movements: Object.fromEntries(
      bursts.map(({ moves }, index) => [`animation${index + 1}`, movement(1.7, { ...hidden, ...moves, rocket: rise })]),
    ),
  };
}
