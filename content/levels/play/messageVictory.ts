import { emojiAt } from '../../draw/emoji';
import { scatter } from '../../skeletons/effects/compose';
import { goldStar } from '../../skeletons/effects/lights';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const cup = () => emojiAt('trophy', { x: 0, y: 0, size: 220 });

/** A trophy that drops in with the congratulation. */
export function messageVictory(): Figure {
  const stars = scatter('star', goldStar, {
    count: 8,
    reach: 210,
    from: 30,
    start: 0.5,
    seconds: 1.2,
    fall: 60,
    spin: 200,
  });
  return {
    width: 300,
    height: 300,
    parts: [...stars.parts, { name: 'cup', at: [0, 0], draw: cup }],
    movements: {
      idle: movement(3, {
        ...stars.moves,
        cup: {
          size: '0:1,1 0.45:1.15,0.85 0.65:0.94,1.08 0.85:1,1 3:1,1',
          turn: '0:0 0.9:0 1.1:-8 1.4:8 1.7:-5 2:0 3:0',
        },
      }),
    },
  };
}
