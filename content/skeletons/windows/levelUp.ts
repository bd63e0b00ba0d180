/*
 * Draws the badge with its laurel, stars and ribbon in front of rays, and throws paper and sparks
 * outward as it appears. `animation` plays the entrance once through in 2 seconds, and `idle`
 * continues from its final pose with small breathing and swaying. Both address the parts by name,
 * including `wheel`, which comes with the parts of `shining`.
 */
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { scatter } from '../effects/compose';
import { GAY, GOLD, goldStar, paper, sparkle } from '../effects/lights';
import { shining } from '../effects/shine';
import { breathe, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** The badge of a new level. The game writes the number in the middle and the title on the ribbon. */
export function levelUp(): Figure {
  const badge: Draw = () =>
    `<circle r="176" cy="8" fill="${palette.goldEdge}"/><circle r="176" fill="${vertical(...palette.gold)}"/>` +
    `<circle r="150" fill="${palette.blueEdge}"/><circle r="144" cy="3" fill="${vertical(...palette.blue)}"/>` +
    '<path d="M-118 -44A126 126 0 0 1 -20 -124" fill="none" stroke="#fff" stroke-width="18" stroke-linecap="round" opacity=".45"/>';
  // `side` mirrors the tail. The point at 66, between 96 and 100, cuts the notch into its end.
  const tail =
    (side: 1 | -1): Draw =>
    () =>
      `<path d="M0 -30L${side * 96} -44L${side * 66} 6L${side * 100} 52L0 46Z" fill="${vertical('#c12a46', '#8e1a32')}" stroke="#8e1a32" stroke-width="4" stroke-linejoin="round"/>`;
  const ribbon: Draw = () =>
    `<path d="M-310 -58Q0 -96 310 -58L302 58Q0 20 -302 58Z" fill="${palette.ribbonEdge}" stroke="${palette.ribbonEdge}" stroke-width="14" stroke-linejoin="round"/>` +
    `<path d="M-310 -60Q0 -98 310 -60L302 50Q0 12 -302 50Z" fill="${vertical(...palette.ribbon)}"/>` +
    '<path d="M-292 -44Q0 -80 292 -44" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".4"/>';
  const laurel =
    (side: 1 | -1): Draw =>
    () =>
      Array.from({ length: 7 }, (_, index) => {
        // The rotation carries a leaf round the badge, the shift moves it out to 196, and the last
        // rotation tilts it by 62 degrees against its spoke. SVG applies the rightmost transform
        // first, so their order matters.
        const turn = 20 + index * 20;
        return `<g transform="rotate(${side * -turn}) translate(0 196) rotate(${side * 62})"><path d="M-36 0Q-8 -26 38 0Q-8 22 -36 0Z" fill="${vertical('#a8e86a', '#3f9a3c')}"/></g>`;
      }).join('');
  // The middle star hangs 28 lower than its neighbours and is larger, which gives the row a curve
  // along the badge's lower edge.
  const stars = [-128, 0, 128].map((x, index) => ({ x, y: index === 1 ? 204 : 176, size: index === 1 ? 2.6 : 2 }));
  const rays = shining(980, 'ffe680', 12);
  // Start and duration add up to 1.95, just inside the 2 seconds of `animation`. Lengthening
  // either would need a longer movement.
  const party = scatter('paper', paper, {
    count: 14,
    reach: 560,
    from: 90,
    start: 0.35,
    seconds: 1.6,
    fall: 260,
    spin: 900,
    size: 2.6,
    detail: 2,
    tints: GAY,
  });
  const sparks = scatter('spark', sparkle, {
    count: 8,
    reach: 480,
    from: 120,
    start: 0.3,
    seconds: 1,
    spin: 120,
    size: 2,
    tints: GOLD,
  });
  // One constant key of zero for each scattered part. Without it the pieces would have no course
  // in `idle` to keep them hidden.
  const calm = Object.fromEntries([...party.parts, ...sparks.parts].map(({ name }) => [name, { fade: '0:0' }]));
  // The order of the parts is the order of painting: rays at the back, then laurel, badge and
  // stars, and the loose pieces in front. The fade leaves out the first part of the rays and
  // raises the others to 0.8. In `idle` the wheel runs from 60 to 180 degrees, so a smooth repeat
  // depends on rays that look the same after a third of a turn.
  return {
    width: 760,
    height: 700,
    parts: [
      ...rays.parts,
      { name: 'laurelLeft', at: [0, 10], draw: laurel(1) },
      { name: 'laurelRight', at: [0, 10], draw: laurel(-1) },
      { name: 'badge', at: [0, 10], draw: badge },
      ...stars.map(({ x, y, size }, index) => ({
        name: `star${index}`,
        at: [x, y] as const,
        size,
        draw: goldStar,
        detail: 2,
      })),
      { name: 'tailLeft', on: 'ribbon', at: [-276, -204], draw: tail(-1) },
      { name: 'tailRight', on: 'ribbon', at: [276, -204], draw: tail(1) },
      { name: 'ribbon', at: [0, -232], draw: ribbon },
      ...party.parts,
      ...sparks.parts,
    ],
    movements: {
      animation: movement(2, {
        ...party.moves,
        ...sparks.moves,
        wheel: { turn: '0:0/ 2:60' },
        ...Object.fromEntries(rays.parts.slice(1).map(({ name }) => [name, { fade: '0:0 0.3:0 0.7:0.8 2:0.8' }])),
        badge: { size: '0:0 0.28:1.18 0.42:0.94 0.56:1 2:1', turn: '0:-40 0.3:6 0.5:0 2:0' },
        laurelLeft: { size: '0:0 0.2:0 0.5:1.1 0.65:1 2:1', turn: '0:50 0.2:50 0.55:-4 0.7:0 2:0' },
        laurelRight: { size: '0:0 0.2:0 0.5:1.1 0.65:1 2:1', turn: '0:-50 0.2:-50 0.55:4 0.7:0 2:0' },
        // The ribbon grows together with the title.
        ribbon: { size: '0:0,0.6 0.18:1.08,1 0.32:0.98,1 0.44:1,1 2:1,1' },
        ...Object.fromEntries(
          stars.map((_, index) => {
            // Each star waits at size 0, turned by -120 degrees, until its start. The second
            // begins at 0.74, overshoots to 1.4 at 0.9 and rests at 1.04. A further star would
            // start 0.14 later, and its last step must stay below 2.
            const start = 0.6 + index * 0.14;
            return [
              `star${index}`,
              {
                size: `0:0 ${start}:0 ${start + 0.16}:1.4 ${start + 0.3}:1 2:1`,
                turn: `0:-120 ${start}:-120 ${start + 0.3}:0 2:0`,
              },
            ];
          }),
        ),
      }),
      idle: movement(4, {
        ...calm,
        wheel: { turn: '0:60/ 4:180' },
        badge: { size: breathe(0.012) },
        laurelLeft: { turn: wave(1.5) },
        laurelRight: { turn: wave(-1.5) },
        ribbon: { size: breathe(0.015, { late: 0.2 }) },
        tailLeft: { turn: wave(3, { late: 0.2 }) },
        tailRight: { turn: wave(-3, { late: 0.2 }) },
        ...Object.fromEntries(
          stars.map((_, index) => [
            `star${index}`,
            { size: breathe(0.06, { late: index * 0.15 }), turn: wave(5, { late: index * 0.2 }) },
          ]),
        ),
      }),
    },
  };
}
