/*
 * Builds a pig with rays, coins, twinkles and sparks, all present in one figure. Each movement
 * brings out its own group: the filling runs the coins, the full state the twinkles and rays, and
 * the victory the burst of sparks. Groups that have no turn are hidden by tracks or by their own
 * opacity.
 */
import { emoji } from '../../draw/emoji';
import { act, scatter, together, unseen } from '../effects/compose';
import { GOLD, goldCoin } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import { breathe, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

const pig: Draw = () => emoji('pig', { x: 0, y: 150, size: 330 });

/** The piggy bank: coins fall in while it fills, and it glows when it is full. */
export function piggyBank(): Figure {
  const rays = shining(760, 'ffe27a', 10);
  // Coin n sets off at n * 0.5 and arrives 0.45 later: the last one starts 70 to the side at 1,
  // arrives at 1.45 and is gone at 1.5.
  const coins = together(
    [-70, 0, 70].map((x, index) =>
      act(
        `coin${index}`,
        goldCoin,
        { at: [x * 0.4, -60], size: 1.5, opacity: 0 },
        {
          move: `${index * 0.5}:${x},190 ${index * 0.5 + 0.45}:0,0`,
          fade: `0:0= ${index * 0.5}:1 ${index * 0.5 + 0.4}:1 ${index * 0.5 + 0.5}:0`,
        },
      ),
    ),
  );
  const lights = twinkles('-210,-130 190,-170 -60,-230 230,60 -230,50', 2, GOLD, 1.8);
  const burst = scatter('spark', goldCoin, { count: 8, reach: 260, seconds: 1.4, fall: 120, spin: 180 });
  const hidden = { light: { size: '0:0' }, wheel: { size: '0:0' } };
  // The pig is flattest at 0.45, 0.95 and 1.45, exactly when the three coins arrive, so these
  // times depend on the coins' step of 0.5.
  const hop = { size: '0:1 0.45:1.06,0.94 0.6:1 0.95:1.06,0.94 1.1:1 1.45:1.06,0.94 1.6:1 2:1' };
  const filling = movement(2, { ...hidden, ...unseen(lights), ...unseen(burst), ...coins.moves, pig: hop });
  // The coins have no track here or in piggy_victory and rely on their own opacity of 0 to stay
  // unseen.
  const full = movement(2, {
    ...unseen(burst),
    ...lights.moves,
    wheel: { turn: '0:0/ 2:45' },
    pig: { size: breathe(0.04), turn: wave(4) },
  });
  return {
    width: 700,
    height: 560,
    parts: [...rays.parts, { name: 'pig', at: [0, 0], draw: pig }, ...coins.parts, ...lights.parts, ...burst.parts],
    movements: {
      piggy_bank: filling,
      piggy_help: filling,
      piggy_full: full,
      piggy_victory: movement(2, { ...hidden, ...unseen(lights), ...burst.moves, pig: hop }),
    },
  };
}
