/*
 * Builds the figures for rewards, praise and offers: a bouncing arrow, bursts of coins and stars,
 * three jumping stars, turning rays and sparkles in fog. The bursts and the fog leave the assembly
 * to `effect`, while the arrow and the stars list their parts and movements themselves. The rays
 * borrow a figure from `shining` and rename its movement. At the end the figures are divided
 * between two bundles.
 */
import { vertical } from '../../draw/gradients';
import type { BundleSource } from '../../source';
import { wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { skeleton } from '../rig/skeleton';
import { act, effect, scatter } from './compose';
import { GOLD, glow, goldCoin, goldStar, ring, sparkle } from './lights';
import { shining, twinkles } from './shine';

const arrow = (): Figure => {
  // Points downwards, with its tip at y 46, because y grows downwards in a drawing.
  const outline = 'M-18 -46H18V0H42L0 46L-42 0H-18Z';
  // A function, so that the gradient is requested while the arrow is being drawn and not when the
  // figure is built.
  const gold = () => vertical('#fff0a0', '#ffb821');
  // The arrow is stretched at the top of its path and squashed at the bottom: 0.96 by 1.05 at
  // height 16, 1.06 by 0.94 at height -6. The first and last keys are equal, so the bounce repeats
  // smoothly.
  return {
    width: 90,
    height: 110,
    parts: [
      {
        name: 'arrow',
        at: [0, 0],
        draw: () =>
          `<path d="${outline}" fill="#b86f12" stroke="#b86f12" stroke-width="12" stroke-linejoin="round" transform="translate(0 4)"/>` +
          `<path d="${outline}" fill="${gold()}" stroke="${gold()}" stroke-width="8" stroke-linejoin="round"/>`,
      },
    ],
    movements: {
      animation: movement(0.8, {
        arrow: { move: '0:0,16 0.4:0,-6 0.8:0,16', size: '0:0.96,1.05 0.4:1.06,0.94 0.8:0.96,1.05' },
      }),
    },
  };
};

const coinsBurst = () =>
  effect([200, 200], 1, [
    act('light', glow, { tint: 'ffe680' }, { size: '0:0.5 0.2:2.4 0.8:1.6', fade: '0:0 0.15:1 0.9:0' }),
    scatter('coin', goldCoin, {
      count: 9,
      reach: 130,
      seconds: 0.95,
      fall: 70,
      spin: 360,
      size: 0.8,
      between: [10, 170],
    }),
    scatter('spark', sparkle, { count: 6, reach: 110, from: 20, seconds: 0.7, spin: 90, tints: GOLD }),
  ]);

const levelReached = () =>
  effect([160, 160], 1.1, [
    act('ring', ring, { tint: 'ffe27a', size: [1, 1.7] }, { size: '0:0.2 0.5:1.2', fade: '0:1 0.6:0' }),
    scatter('star', goldStar, { count: 7, reach: 110, from: 10, seconds: 1, fall: 30, spin: 200, size: 0.7 }),
    scatter('spark', sparkle, { count: 7, reach: 120, from: 20, seconds: 0.8, spin: 90, tints: GOLD }),
  ]);

/** Three stars as praise, which needs no translation. */
const praise = (): Figure => {
  // The index gives the places -90, 0 and 90. The middle star is larger and 20 units higher.
  const stars = [1.8, 2.4, 1.8].map((size, index) => ({
    name: `star${index}`,
    at: [(index - 1) * 90, index === 1 ? -20 : 0] as const,
    draw: goldStar,
    size,
  }));
  const jump = movement(
    1.4,
    Object.fromEntries(
      stars.map(({ name }, index) => {
        // The stars pop up from left to right. The third has a delay of 0.2 s, so it peaks at 0.4
        // s and settles at 0.6 s, well before all three start to shrink together at 1.1 s.
        const late = index * 0.1;
        return [name, { size: `0:0 ${0.2 + late}:1.3 ${0.4 + late}:1 1.1:1 1.4:0`, turn: wave(8, { late: late * 2 }) }];
      }),
    ),
  );
  // The three names share one movement, so the praise looks the same whichever is played.
  return {
    width: 300,
    height: 140,
    parts: stars,
    movements: { keep_going_letsgo: jump, '5_moves_left': jump, you_win: jump },
  };
};

/** Sparkles in the fog that opens for rubies. */
const magicFog = () => {
  // Six places in 3 s give each sparkle half a second. There are only four tints, so the fifth and
  // sixth places use the first two again.
  const places = '-52,0 10,-26 46,6 -14,22 -30,-20 26,24';
  return effect([174, 100], 3, [twinkles(places, 3, ['ffd4ff', 'ffffff', 'd4c0ff', 'fff0a0'], 0.9)]);
};

const rays = (): Figure => {
  // `shining` calls its movement `idle`, but this skeleton offers it as `animation`. The old set
  // of movements is taken out first, so that only the new name remains.
  const { movements, ...figure } = shining(400);
  return { ...figure, movements: { animation: movements.idle! } };
};

/** Effects for rewards, praise and offers. */
export const rewardEffects: BundleSource[] = [
  {
    bundle: 'game',
    skeletons: [
      skeleton('hint_button_arrow_json', arrow),
      skeleton('rays_json', rays),
      skeleton('coins_reward_json', coinsBurst),
      skeleton('levelup_path_json', levelReached),
      skeleton('animation', praise),
    ],
  },
  { bundle: 'tiles', skeletons: [skeleton('buy_fog_tile_json', magicFog)] },
];
