import { radial, vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { effect, scatter } from '../../skeletons/effects/compose';
import { GAY, glow, paper, sparkle } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const ribbon: Draw = () =>
  `<path d="M-262 -40L-214 -34V34L-262 44L-240 2Z M262 -40L214 -34V34L262 44L240 2Z" fill="#a3243c"/>` +
  `<rect x="-224" y="-44" width="448" height="86" rx="18" fill="${palette.ribbonEdge}"/>` +
  `<rect x="-224" y="-48" width="448" height="82" rx="18" fill="${vertical(...palette.ribbon)}"/>` +
  '<path d="M-204 -36H204" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".35"/>';

const ball = (x: number, y: number, radius: number, [light, dark]: Shade) =>
  `<circle cx="${x}" cy="${y + 2}" r="${radius + 3}" fill="#c97a14"/>` +
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${radial([light, dark], { x: 0.4, y: 0.3, radius: 0.7 })}"/>` +
  `<ellipse cx="${x - radius * 0.3}" cy="${y - radius * 0.42}" rx="${radius * 0.34}" ry="${radius * 0.22}" fill="#fff" opacity=".8"/>`;

const crown: Draw = () => {
  const body =
    'M-84 58L-108 -30Q-88 4 -72 2Q-60 -8 -56 -52Q-44 -6 -28 -6Q-10 -12 0 -72Q10 -12 28 -6Q44 -6 56 -52Q60 -8 72 2Q88 4 108 -30L84 58Q0 82 -84 58Z';
  const [gold, pearl] = [vertical('#fff0a0', '#ffc021'), ['#fffbe0', '#ffc021']] as const;
  return (
    `<path d="M-90 20Q-84 -34 0 -38T90 20Z" fill="${vertical('#e8455f', '#8f1a34')}"/>` +
    `<path d="${body}" transform="translate(0 6)" fill="#d07f16" stroke="#d07f16" stroke-width="14" stroke-linejoin="round"/>` +
    `<path d="${body}" fill="${gold}" stroke="${gold}" stroke-width="8" stroke-linejoin="round"/>` +
    '<path d="M-91 22Q0 46 91 22" fill="none" stroke="#e8992a" stroke-width="5" stroke-linecap="round"/>' +
    '<path d="M-91 17Q0 41 91 17" fill="none" stroke="#fffbe0" stroke-width="4" stroke-linecap="round" opacity=".8"/>' +
    [-1, 1].map((side) => ball(108 * side, -38, 11, pearl) + ball(56 * side, -62, 12, pearl)).join('') +
    ball(0, -84, 15, pearl) +
    ball(-54, 46, 9, palette.blue) +
    ball(0, 53, 13, palette.ribbon) +
    ball(54, 46, 9, palette.blue)
  );
};

/** A branch that grows from (0, 0) to the upper left. */
const laurel: Draw = () => {
  const leaf = (x: number, y: number, turn: number, size: number) =>
    `<path d="M0 0Q16 -22 0 -50Q-16 -22 0 0Z" transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" ` +
    `fill="${vertical('#b4ec6a', '#55b52c')}" stroke="${palette.greenEdge}" stroke-width="4" stroke-linejoin="round" paint-order="stroke"/>`;
  const pairs = [
    [-24, -8],
    [-52, -24],
    [-72, -50],
    [-82, -80],
    [-82, -110],
  ] as const;
  return (
    `<path d="M0 0Q-80 -16 -80 -116" fill="none" stroke="${palette.greenEdge}" stroke-width="7" stroke-linecap="round"/>` +
    pairs.map(([x, y], index) => leaf(x, y, 17 * index - 80, 1) + leaf(x, y, 16 * index - 18, 0.8)).join('') +
    leaf(-79, -122, 8, 0.85)
  );
};

/** Glints on the crown, one after the other. */
const glints = [
  { x: -58, y: -112, start: 0.2 },
  { x: 104, y: -80, start: 1.1 },
  { x: 34, y: -4, start: 2 },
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

/** A crown between laurels, over a ribbon. The window writes the text on the ribbon. */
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
  const hidden = Object.fromEntries(glints.map((_, index) => [`glint${index}`, { size: '0:0' }]));
  const shrinking = { size: '0:1 0.1:1.1 0.3:0' };
  const growing = { size: '0:0 0.25:0 0.5:1.12 0.65:1', turn: '0:0 0.25:-30 0.5:6 0.65:0' };
  return {
    width: 560,
    height: 270,
    parts: [
      { name: 'light', at: [0, -40], size: [3, 2.1], draw: glow, tint: 'fff0a0', detail: 0.5 },
      ...party.parts,
      { name: 'left', at: [-106, 38], draw: laurel },
      { name: 'right', at: [106, 38], size: [-1, 1], draw: laurel },
      { name: 'crown', at: [0, -44], draw: crown },
      ...glints.map(({ x, y }, index) => ({ name: `glint${index}`, at: [x, y] as const, draw: sparkle })),
      { name: 'ribbon', at: [0, 76], draw: ribbon },
    ],
    movements: {
      open: movement(2, {
        ...party.moves,
        ...hidden,
        ribbon: { size: '0:0,0.6 0.18:1.08,1 0.32:1,1 2:1,1' },
        light: { fade: '0:0 0.5:0 0.9:1 2:1' },
        left: growing,
        right: growing,
        crown: {
          size: '0:0 0.3:0 0.45:1 0.62:1.1,0.84 0.76:0.96,1.06 0.9:1 2:1',
          move: '0:0,110 0.3:0,110 0.45:0,90 0.6:0,-6 0.76:0,8 0.9:0,0 2:0,0',
        },
      }),
      finish: movement(0.3, {
        ...calm,
        ...hidden,
        ribbon: { size: '0:1,1 0.1:1.1,1 0.3:0,0' },
        light: { fade: '0:1 0.3:0' },
        left: shrinking,
        right: shrinking,
        crown: shrinking,
      }),
      idle: movement(3, {
        ...calm,
        light: { size: breathe(0.06) },
        left: { turn: wave(3) },
        right: { turn: wave(3) },
        crown: { size: breathe(0.03), turn: wave(1.5, { late: 0.2 }) },
        ...Object.fromEntries(
          glints.map(({ start }, index) => [
            `glint${index}`,
            {
              size: `0:0 ${start}:0 ${start + 0.3}:1.3 ${start + 0.7}:0 3:0`,
              turn: `0:0 ${start}:0 ${start + 0.7}:60 3:60`,
            },
          ]),
        ),
      }),
    },
  };
}
