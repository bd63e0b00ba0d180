/*
 * Draws a bubble as two separate figures, so that a dish can be between them. Both have the same
 * size, movement names and durations, which lets them breathe and burst in step when started
 * together. Changes to the timing of one therefore have to be made in the other as well.
 */
import { breathe, drift, wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { sparkle } from './lights';

const bubble = { width: 130, height: 130 };

/** The half of a bubble behind the dish that a hero orders. The other half is in front of the dish. */
export const bubbleBehind = (): Figure => ({
  ...bubble,
  parts: [
    { name: 'tail2', at: [-34, 70], draw: () => '<circle r="7" fill="#fffdf6" stroke="#c98f3e" stroke-width="3"/>' },
    { name: 'tail1', at: [-24, 56], draw: () => '<circle r="11" fill="#fffdf6" stroke="#c98f3e" stroke-width="3"/>' },
    {
      name: 'bubble',
      at: [0, 0],
      draw: () =>
        '<circle r="54" cy="2" fill="#8a5a33" opacity=".4"/><circle r="52" fill="#fffdf6" stroke="#e0a94f" stroke-width="5"/><circle r="43" fill="#e4f6ff"/>',
    },
  ],
  movements: {
    idle: movement(2.4, {
      bubble: { size: breathe(0.03) },
      tail1: { move: drift(1, 3, { late: 0.1 }) },
      tail2: { move: drift(1, 4, { late: 0.2 }) },
    }),
    disappearance: movement(0.4, {
      bubble: { size: '0:1 0.14:1.2 0.3:0.2', fade: '0:1 0.14:1 0.3:0' },
      tail1: { size: '0:1 0.15:0' },
      tail2: { size: '0:1 0.1:0' },
    }),
  },
});

export const bubbleBefore = (): Figure => ({
  ...bubble,
  parts: [
    {
      name: 'shine',
      at: [0, 0],
      // When the bubble bursts, the shine grows to 1.2 by 0.14 like the disc behind, but is
      // already faded out then.
      draw: () =>
        '<path d="M-36 -12A38 38 0 0 1 -6 -37" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".85"/><circle cx="-39" cy="2" r="4" fill="#fff" opacity=".85"/>',
    },
    ...[0, 1, 2, 3, 4].map((index) => ({
      name: `pop${index}`,
      at: [0, 0] as const,
      draw: sparkle,
      size: 0.7,
      opacity: 0,
    })),
  ],
  movements: {
    idle: movement(2.4, { shine: { size: breathe(0.03), turn: wave(4) } }),
    disappearance: movement(0.4, {
      shine: { size: '0:1 0.14:1.2', fade: '0:1 0.14:0' },
      ...Object.fromEntries(
        [0, 1, 2, 3, 4].map((index) => {
          // Spreads the five sparkles evenly over a circle, turned by 0.3 radians so that none
          // flies exactly to the right. The first passes 29,9 and ends at 71,22. Their opacity of
          // 0 at rest hides them in the idle loop, which doesn't mention them.
          const turn = (index / 5) * 2 * Math.PI + 0.3;
          return [
            `pop${index}`,
            {
              fade: '0:0= 0.1:1 0.25:1 0.4:0',
              move: `0:0,0 0.1:${(Math.cos(turn) * 30).toFixed(0)},${(Math.sin(turn) * 30).toFixed(0)} 0.4:${(Math.cos(turn) * 74).toFixed(0)},${(Math.sin(turn) * 74).toFixed(0)}`,
            },
          ];
        }),
      ),
    }),
  },
});
