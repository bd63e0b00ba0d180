import { radial, vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { act, scatter } from '../../skeletons/effects/compose';
import { GOLD, glow, goldCoin, sparkle } from '../../skeletons/effects/lights';
import { shining } from '../../skeletons/effects/shine';
import { stroke } from '../../skeletons/people/shapes';
import { star } from '../../skeletons/people/tools';
import { breathe, drift, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource, Picture } from '../../source';

/** A star with many points for a word such as "sale". */
const burst = (shade: Shade, edge: string): Picture => ({
  key: 'badge_png',
  width: 200,
  height: 200,
  svg: () => {
    const points = Array.from({ length: 32 }, (_, index) => {
      const [turn, reach] = [(index * Math.PI) / 16, index % 2 ? 80 : 92];
      return `${(100 + reach * Math.sin(turn)).toFixed(1)} ${(98 - reach * Math.cos(turn)).toFixed(1)}`;
    });
    const outline = (paint: string, dy: number) =>
      `<path d="M${points.join('L')}Z" transform="translate(0 ${dy})" fill="${paint}" stroke="${paint}" stroke-width="6" stroke-linejoin="round"/>`;
    return (
      outline(edge, 4) +
      outline(vertical(...shade), 0) +
      '<circle cx="100" cy="98" r="68" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="10 8" opacity=".8"/>'
    );
  },
});

// ——— Balloons ———

const balloon =
  ([light, dark]: Shade): Draw =>
  () =>
    stroke('M0 62Q-10 100 4 140Q14 176 0 214', '#fff3d6', 4) +
    `<path d="M-8 66L8 66L0 54Z" fill="${dark}"/>` +
    `<ellipse rx="46" ry="58" fill="${radial([light, { at: 0.55, color: light }, dark], { x: 0.36, y: 0.28, radius: 0.8 })}"/>` +
    '<ellipse cx="-16" cy="-24" rx="9" ry="16" fill="#fff" opacity=".6" transform="rotate(24 -16 -24)"/>';

const balloons = (): Figure => ({
  width: 200,
  height: 300,
  parts: [
    { name: 'back', at: [-42, -50], turn: 12, draw: balloon(palette.blue) },
    { name: 'other', at: [44, -62], turn: -12, draw: balloon(palette.gold) },
    { name: 'front', at: [0, -10], draw: balloon(palette.red) },
  ],
  movements: {
    animation: movement(4, {
      back: { move: drift(3, 7), turn: wave(3) },
      other: { move: drift(-3, 8, { late: 0.3 }), turn: wave(3, { late: 0.2 }) },
      front: { move: drift(2, 9, { late: 0.15 }), turn: wave(2, { late: 0.1 }) },
    }),
  },
});

// ——— The chest with the prize ———

const chestBody: Draw = () =>
  `<path d="M-74 0H74L68 62Q66 72 56 72H-56Q-66 72 -68 62Z" fill="${palette.greenEdge}"/>` +
  `<path d="M-74 0H74L69 54Q67 62 57 62H-57Q-67 62 -69 54Z" fill="${vertical(...palette.green)}"/>` +
  `<path d="M-50 0H-32L-30 62H-45ZM50 0H32L30 62H45Z" fill="${vertical(...palette.gold)}"/>`;
const chestLid: Draw = () =>
  `<path d="M-80 4V-14Q-78 -62 -40 -62H40Q78 -62 80 -14V4Z" fill="${palette.greenEdge}"/>` +
  `<path d="M-76 -2V-16Q-74 -58 -40 -58H40Q74 -58 76 -16V-2Z" fill="${vertical('#c4f28a', '#6cc53a')}"/>` +
  `<path d="M-52 -2V-56H-34V-2ZM52 -2V-56H34V-2Z" fill="${vertical(...palette.gold)}"/>` +
  `<rect x="-80" y="-8" width="160" height="14" rx="7" fill="${palette.goldEdge}"/>` +
  `<circle cy="2" r="17" fill="${palette.goldEdge}"/><path d="${star(0, 2, 12, 6)}Z" fill="#fff0a0"/>`;

function chest(): Figure {
  const coins = scatter('coin', goldCoin, {
    count: 10,
    reach: 150,
    seconds: 1,
    start: 0.35,
    fall: 80,
    spin: 360,
    size: 0.8,
    between: [20, 160],
  });
  const sparks = scatter('spark', sparkle, { count: 8, reach: 140, seconds: 0.9, start: 0.3, tints: GOLD, size: 1.3 });
  const light = act(
    'light',
    glow,
    { at: [0, -20], tint: 'fff0a0', opacity: 0 },
    { fade: '0:0 0.3:0 0.5:1 1.5:0', size: '0:1 0.5:3 1.5:2' },
  );
  const hidden = Object.fromEntries(
    [...coins.parts, ...sparks.parts, ...light.parts].map(({ name }) => [name, { fade: '0:0' }]),
  );
  return {
    width: 180,
    height: 160,
    parts: [
      ...light.parts,
      ...coins.parts,
      { name: 'lid', joint: [0, -2], draw: chestLid },
      { name: 'body', joint: [0, 60], draw: chestBody },
      ...sparks.parts,
    ],
    movements: {
      green_idle_closed: movement(2.4, { ...hidden, lid: { size: breathe(0.03) }, body: { size: breathe(0.015) } }),
      green_open: movement(1.5, {
        ...light.moves,
        ...coins.moves,
        ...sparks.moves,
        lid: { move: '0:0,0 0.2:0,-4 0.4:0,56 0.6:0,46 1.5:0,46', turn: '0:0 0.2:0 0.45:16 1.5:14' },
        body: { size: '0:1,1 0.2:1.08,0.9 0.4:0.95,1.07 0.6:1,1 1.5:1,1' },
      }),
    },
  };
}

/** Art of the sale windows. */
export const sales: BundleSource[] = [
  {
    bundle: 'boosters_sale',
    pictures: [burst(palette.red, palette.redEdge)],
    skeletons: [skeleton('balloons_json', balloons), skeleton('chest_json', chest)],
  },
  {
    bundle: 'favorite_sale',
    pictures: [burst(palette.green, palette.greenEdge)],
    skeletons: [skeleton('light_json', () => shining(420))],
  },
];
