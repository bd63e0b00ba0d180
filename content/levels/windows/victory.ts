import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { effect, scatter } from '../../skeletons/effects/compose';
import { GAY, goldStar, paper } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const ribbon: Draw = () =>
  `<path d="M-262 -40L-214 -34V34L-262 44L-240 2Z M262 -40L214 -34V34L262 44L240 2Z" fill="#a3243c"/>` +
  `<rect x="-224" y="-44" width="448" height="86" rx="18" fill="${palette.ribbonEdge}"/>` +
  `<rect x="-224" y="-48" width="448" height="82" rx="18" fill="${vertical(...palette.ribbon)}"/>` +
  '<path d="M-204 -36H204" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".35"/>';

const stars = [
  { x: -128, y: -28, size: 2.3, start: 0.3 },
  { x: 128, y: -28, size: 2.3, start: 0.45 },
  { x: 0, y: -56, size: 3.2, start: 0.6 },
];

/** Paper that rains over the whole window. */
export const confetti = (): Figure =>
  effect([900, 1000], 3, [
    scatter('rain', paper, {
      count: 40,
      reach: 620,
      from: 60,
      seconds: 3,
      fall: 420,
      spin: 1400,
      size: 2.4,
      detail: 2,
      tints: GAY,
    }),
  ]);

/** Three stars over a ribbon. The window writes the text on the ribbon. */
export function victory(): Figure {
  const party = scatter('paper', paper, {
    count: 12,
    reach: 300,
    from: 40,
    start: 0.4,
    seconds: 1.5,
    fall: 160,
    spin: 900,
    size: 2,
    detail: 2,
    tints: GAY,
  });
  const calm = Object.fromEntries(party.parts.map(({ name }) => [name, { fade: '0:0' }]));
  const shrinking = Object.fromEntries(stars.map((_, index) => [`star${index}`, { size: '0:1 0.1:1.1 0.3:0' }]));
  return {
    width: 560,
    height: 270,
    parts: [
      ...party.parts,
      ...stars.map(({ x, y, size }, index) => ({
        name: `star${index}`,
        at: [x, y] as const,
        size,
        draw: goldStar,
        detail: 2,
      })),
      { name: 'ribbon', at: [0, 76], draw: ribbon },
    ],
    movements: {
      open: movement(2, {
        ...party.moves,
        ribbon: { size: '0:0,0.6 0.18:1.08,1 0.32:1,1 2:1,1' },
        ...Object.fromEntries(
          stars.map(({ start }, index) => [
            `star${index}`,
            {
              size: `0:0 ${start}:0 ${start + 0.18}:1.35 ${start + 0.34}:1 2:1`,
              turn: `0:-90 ${start}:-90 ${start + 0.3}:0 2:0`,
            },
          ]),
        ),
      }),
      finish: movement(0.3, { ...calm, ribbon: { size: '0:1,1 0.1:1.1,1 0.3:0,0' }, ...shrinking }),
      idle: movement(3, {
        ...calm,
        ...Object.fromEntries(
          stars.map((_, index) => [
            `star${index}`,
            { size: breathe(0.05, { late: index * 0.2 }), turn: wave(4, { late: index * 0.2 }) },
          ]),
        ),
      }),
    },
  };
}
