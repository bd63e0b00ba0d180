/*
 * Joins rays, a row of drifting clouds and twinkles into one figure with a 4 second idle loop.
 */
import { act, together } from '../effects/compose';
import { GOLD, puff } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import { drift } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** Clouds in front of golden rays: the daily reward of a subscription stands on them. */
export function premium(): Figure {
  const rays = shining(1250, 'ffe27a', 12);
  // The square term raises the clouds towards the sides, and odd ones sit 22 lower: y is 222 at x
  // 0 and about 157 at x 520. The delay grows by 1/11 per cloud, which spreads the eleven drifts
  // over one round.
  const clouds = together(
    [-520, -430, -330, -230, -120, 0, 120, 230, 330, 430, 520].map((x, index) =>
      act(
        `cloud${index}`,
        puff,
        {
          at: [x, 200 - 0.00016 * x * x + (index % 2) * 22],
          size: index % 2 ? 3.1 : 2.7,
          detail: 2,
          tint: index % 2 ? 'ffffff' : 'f1ecff',
        },
        { move: drift(0, 7, { late: index / 11 }) },
      ),
    ),
  );
  const lights = twinkles('-470,-130 300,-300 -170,-330 480,-60 120,-210 -330,-270', 4, GOLD, 2);
  return {
    width: 1200,
    height: 900,
    parts: [...rays.parts, ...clouds.parts, ...lights.parts],
    movements: { idle: movement(4, { ...clouds.moves, ...lights.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
}
