import { darken, lighten, turnHue } from '../draw/colors';
import { emoji } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource } from '../source';
import { unit } from '../ui/unitPiece';
import { act, scatter, together, unseen } from './effects/compose';
import { GOLD, glow, goldStar, puff, sparkle } from './effects/lights';
import { shining, twinkles } from './effects/shine';
import { pickaxe } from './people/tools';
import { breathe, drift, wave } from './rig/courses';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

const SIDE = 123;

/** Half of a rock. The halves fall apart when the rock is cracked. */
const rock =
  (color: string, half: 'left' | 'right'): Draw =>
  () => {
    const end = SIDE / 2 - 2;
    const crack = `L8 ${-end}L-9 -30L7 -8L-6 16L9 36L0 ${end}`;
    const outline =
      half === 'left' ? `M${-end} ${-end}${crack}L${-end} ${end}Z` : `M${end} ${-end}${crack}L${end} ${end}Z`;
    const paint = vertical(lighten(color, 0.2), darken(color, 0.14));
    const spots = half === 'left' ? '-38,-30 -24,22 -44,40' : '36,-36 40,10 26,42';
    return (
      `<path d="${outline}" fill="${paint}" stroke="${paint}" stroke-width="4" stroke-linejoin="round"/>` +
      `<path d="M${half === 'left' ? -end + 8 : 14} ${6 - end}H${half === 'left' ? 2 : end - 8}" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".28"/>` +
      spots
        .split(' ')
        .map(
          (spot, index) =>
            `<circle cx="${spot.split(',')[0]}" cy="${spot.split(',')[1]}" r="${7 - index}" fill="${darken(color, 0.24)}" opacity=".55"/>`,
        )
        .join('')
    );
  };

const LIGHT = '#b98a68';
const DARK = '#a87a5c';

function cell(): Figure {
  const bits = scatter('bit', puff, {
    count: 6,
    reach: 76,
    from: 12,
    seconds: 0.5,
    fall: 30,
    size: 0.7,
    tints: ['d9b08c', 'c49a76'],
  });
  const blast = together([
    act('flash', glow, { tint: 'ffcf5c' }, { size: '0:0.4 0.12:3.4 0.7:2', fade: '0:0 0.08:1 0.8:0' }),
    scatter('smoke', puff, {
      count: 8,
      reach: 110,
      from: 10,
      seconds: 0.95,
      fall: -30,
      size: 1.5,
      tints: ['ffb45c', '8d7a86', 'ff7a4a'],
    }),
    scatter('spark', sparkle, { count: 7, reach: 150, from: 20, seconds: 0.7, spin: 90, size: 1.3, tints: GOLD }),
  ]);
  const whole = { fade: '0:1' };
  const gone = { fade: '0:0' };
  return {
    width: SIDE + 1,
    height: SIDE + 1,
    parts: [
      { name: 'bomb', at: [0, 4], opacity: 0, draw: () => emoji('bomb', { x: 0, y: 46, size: 92 }) },
      { name: 'left', at: [0, 0], draw: rock(LIGHT, 'left') },
      { name: 'right', at: [0, 0], draw: rock(LIGHT, 'right') },
      ...bits.parts.map((part) => ({ ...part, opacity: 0 })),
      ...blast.parts.map((part) => ({ ...part, opacity: 0 })),
    ],
    skins: {
      '1': { left: rock(LIGHT, 'left'), right: rock(LIGHT, 'right') },
      '2': { left: rock(DARK, 'left'), right: rock(DARK, 'right') },
    },
    movements: {
      idle: movement(1, { left: whole, right: whole, bomb: gone, ...unseen(bits), ...unseen(blast) }),
      boom: movement(0.5, {
        left: {
          move: '0:0,0 0.14:-4,6 0.5:-44,-40',
          turn: '0:0 0.5:50',
          size: '0:1 0.2:1.03 0.5:0.3',
          fade: '0:1 0.25:1 0.5:0',
        },
        right: {
          move: '0:0,0 0.14:4,6 0.5:44,-40',
          turn: '0:0 0.5:-50',
          size: '0:1 0.2:1.03 0.5:0.3',
          fade: '0:1 0.25:1 0.5:0',
        },
        ...Object.fromEntries(
          Object.entries(bits.moves).map(([name, moves]) => [name, { ...moves, fade: '0:1 0.5:0' }]),
        ),
      }),
      bomb: movement(1, {
        left: gone,
        right: gone,
        bomb: { fade: '0:1 0.3:1 0.34:0', size: '0:1 0.1:1.2 0.2:1.05 0.3:1.5' },
        ...Object.fromEntries(
          Object.entries(blast.moves).map(([name, moves]) => [name, { ...moves, fade: moves.fade ?? '0:1 0.6:1 1:0' }]),
        ),
      }),
      bomb_idle: movement(1.2, {
        left: gone,
        right: gone,
        bomb: { fade: '0:1', size: '0:0 0.2:1.2 0.35:0.95 0.5:1 1.2:1', turn: '0:0 0.6:-7 0.8:7 1:-4 1.2:0' },
        ...unseen(bits),
        ...unseen(blast),
      }),
    },
  };
}

const stroke = (): Figure => ({
  width: 160,
  height: 160,
  parts: [{ name: 'pick', at: [58, 88], draw: pickaxe }],
  movements: {
    animation: movement(0.6, {
      pick: { turn: '0:-30 0.2:-52 0.35:34 0.45:26 0.6:20', size: '0:0.6 0.1:1 0.45:1 0.6:0' },
    }),
  },
});

/** The prize sign of a mine that has been cleared. */
function cleared(): Figure {
  const rays = shining(860, 'ffe680', 8);
  const sign: Draw = () =>
    `<rect x="-262" y="-76" width="524" height="152" rx="42" fill="${palette.line}"/>` +
    `<rect x="-256" y="-74" width="512" height="140" rx="38" fill="${vertical(...palette.frame)}"/>` +
    `<rect x="-236" y="-56" width="472" height="104" rx="26" fill="${vertical('#ff8a5c', '#e0592c')}"/>`;
  const picks = [-1, 1].map((side) => ({
    name: side < 0 ? 'pickLeft' : 'pickRight',
    at: [side * 30, -30] as const,
    turn: side * -42,
    size: 1.9,
    draw: pickaxe,
    detail: 1.6,
  }));
  const stars = [-120, 0, 120].map((x, index) => ({
    name: `star${index}`,
    at: [x, index === 1 ? -126 : -104] as const,
    size: index === 1 ? 2.6 : 2,
    draw: goldStar,
    detail: 2,
  }));
  const glow = rays.movements.idle!.parts;
  return {
    width: 620,
    height: 420,
    parts: [...rays.parts, ...picks, { name: 'sign', at: [0, 0], draw: sign }, ...stars],
    movements: {
      emergence: movement(0.9, {
        wheel: { size: '0:0 0.5:1 0.9:1' },
        sign: { size: '0:0,0.5 0.25:1.12,1.05 0.4:0.96,1 0.55:1,1 0.9:1,1' },
        pickLeft: { size: '0:0 0.2:0 0.45:1.1 0.6:1 0.9:1', turn: '0:-60 0.2:-60 0.5:0 0.9:0' },
        pickRight: { size: '0:0 0.2:0 0.45:1.1 0.6:1 0.9:1', turn: '0:60 0.2:60 0.5:0 0.9:0' },
        ...Object.fromEntries(
          stars.map(({ name }, index) => [
            name,
            { size: `0:0 ${0.3 + index * 0.1}:0 ${0.46 + index * 0.1}:1.4 ${0.58 + index * 0.1}:1 0.9:1` },
          ]),
        ),
      }),
      idle: movement(8, {
        ...glow,
        sign: { size: breathe(0.012, { rounds: 3 }) },
        ...Object.fromEntries(
          stars.map(({ name }, index) => [
            name,
            { size: breathe(0.07, { rounds: 3, late: index * 0.2 }), turn: wave(5, { rounds: 3, late: index * 0.2 }) },
          ]),
        ),
      }),
    },
  };
}

/** The sleeping dragon at (x, y) of a larger figure. Gold sparkles at the places `gold`. */
function sleeper(x: number, y: number, gold: string): Pick<Figure, 'parts' | 'movements'> {
  const glitter = twinkles(gold, 4, GOLD, 2);
  return {
    parts: [
      {
        name: 'dragon',
        at: [x, y],
        draw: () => emoji('dragon', { x: 0, y: 0, size: 420, flip: true, recolour: turnHue(0, { lightness: 0.8 }) }),
        detail: 0.7,
      },
      { name: 'breath0', at: [x - 260, y - 210], draw: puff, tint: 'b8a8d8' },
      { name: 'breath1', at: [x - 260, y - 210], draw: puff, tint: 'b8a8d8' },
      ...glitter.parts,
    ],
    movements: {
      animation: movement(4, {
        dragon: { size: breathe(0.03), move: drift(0, 4) },
        breath0: { move: '0:0,0 2:-80,110 4:-80,110', size: '0:0.3 2:1.6 4:1.6', fade: '0:0 0.4:0.6 2:0 4:0' },
        breath1: { move: '0:0,0 2:0,0 4:-80,110', size: '0:0.3 2:0.3 4:1.6', fade: '0:0 2:0 2.4:0.6 4:0' },
        ...glitter.moves,
      }),
    },
  };
}

/** The sleeping dragon for the right edge of the background. */
const den = (): Figure => ({
  width: 2600,
  height: 1200,
  ...sleeper(862, 470, '-880,380 -700,430 760,410 930,360 -980,440 860,470'),
});

/** The dragon with its treasure, for portrait screens, on which the edge of the background isn't visible. */
function hoard(): Figure {
  const { parts, movements } = sleeper(-70, 190, '120,130 210,170 60,180');
  return {
    width: 620,
    height: 400,
    parts: [...parts, { name: 'chest', at: [150, 200], draw: () => unit('treasure3', 0, 0, 230) }],
    movements,
  };
}

/** The dragon's den. */
export const mine: BundleSource = {
  bundle: 'minesweeper',
  skeletons: [
    skeleton('cell_json', cell),
    skeleton('hammer_json', stroke),
    skeleton('victory_json', cleared),
    skeleton('background_json', den),
    skeleton('hoard_json', hoard),
  ],
};
