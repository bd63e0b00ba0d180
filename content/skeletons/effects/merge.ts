import { emoji } from '../../draw/emoji';
import type { BundleSource } from '../../source';
import { breathe, drift, wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { skeleton } from '../rig/skeleton';
import { act, effect, scatter } from './compose';
import { bolt, GAY, GOLD, glow, goldCoin, goldStar, paper, puff, ray, ring, sparkle } from './lights';
import { shining, twinkles } from './shine';

const CELL = [174, 120] as const;

/** Dust that rolls away over the ground. */
const dust = (count: number, reach: number, seconds: number, size = 0.7) =>
  scatter('dust', puff, { count, reach, from: reach * 0.3, seconds, flat: 0.5, fall: -10, size });

const merged = () =>
  effect(CELL, 0.8, [
    act('ring', ring, { tint: 'fff0a0' }, { size: '0:0.2 0.45:1.25', fade: '0:1 0.45:0' }),
    dust(8, 84, 0.6),
    act('light', glow, { at: [0, -30], tint: 'fff3b0' }, { size: '0:0.5 0.16:2 0.5:1.4', fade: '0:1 0.16:1 0.5:0' }),
    scatter('spark', sparkle, { count: 9, reach: 120, from: 24, seconds: 0.75, at: [0, -34], spin: 90, tints: GOLD }),
    scatter('star', goldStar, {
      count: 5,
      reach: 92,
      from: 10,
      seconds: 0.8,
      at: [0, -40],
      fall: 36,
      spin: 140,
      size: 0.6,
      between: [10, 170],
    }),
  ]);

const landed = () =>
  effect(CELL, 0.7, [
    act('ring', ring, { tint: 'fffbe0' }, { size: '0:0.3 0.5:1.3', fade: '0:0.9 0.5:0' }),
    dust(8, 78, 0.6, 0.6),
    scatter('spark', sparkle, {
      count: 5,
      reach: 70,
      from: 30,
      seconds: 0.6,
      flat: 0.6,
      fall: -20,
      size: 0.6,
      tints: GOLD,
    }),
  ]);

const destroyed = () =>
  effect(CELL, 0.8, [
    act('flash', glow, {}, { size: '0:0.6 0.12:1.6 0.4:1.2', fade: '0:0 0.1:0.9 0.4:0' }),
    scatter('puff', puff, { count: 9, reach: 66, from: 8, seconds: 0.75, flat: 0.75, fall: -22, size: 1.15 }),
    scatter('bit', paper, {
      count: 6,
      reach: 96,
      seconds: 0.7,
      fall: 46,
      spin: 400,
      tints: ['c99a6a', 'e6c08a'],
      between: [20, 160],
    }),
  ]);

const appeared = () =>
  effect(CELL, 0.8, [
    scatter('puff', puff, { count: 8, reach: 62, from: 14, seconds: 0.7, flat: 0.7, fall: -16, size: 1.05 }),
    act('light', glow, { tint: 'd7fbff' }, { size: '0:0.4 0.2:1.7 0.6:1.2', fade: '0:0 0.12:0.9 0.6:0' }),
    scatter('spark', sparkle, {
      count: 7,
      reach: 92,
      from: 20,
      start: 0.1,
      seconds: 0.65,
      spin: 90,
      tints: ['ffffff', 'bff4ff', 'fff0a0'],
    }),
  ]);

/** Marks a cell where a unit fits. It is white: the game tints it. */
function hint(): Figure {
  const cell = 'M0 -44L76 0L0 44L-76 0Z';
  const bracket = (path: string) => () =>
    `<path d="${path}" fill="none" stroke="#2c4a1a" stroke-opacity=".3" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" transform="translate(0 2)"/>` +
    `<path d="${path}" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`;
  const across = bracket('M-20 -11L0 0L-20 11');
  const along = bracket('M-19 -11L0 0L19 -11');
  return effect([174, 100], 0.9, [
    act(
      'ground',
      () => `<path d="${cell}" fill="#fff" stroke="#fff" stroke-width="8" stroke-linejoin="round"/>`,
      {},
      { fade: '0:0.2 0.45:0.42 0.9:0.2' },
    ),
    act('right', across, { at: [82, 0] }, { move: drift(4, 0) }),
    act('left', across, { at: [-82, 0], size: [-1, 1] }, { move: drift(-4, 0) }),
    act('below', along, { at: [0, 47] }, { move: drift(0, -3) }),
    act('above', along, { at: [0, -47], size: [1, -1] }, { move: drift(0, 3) }),
  ]);
}

const bonus = () =>
  effect([260, 260], 1.3, [
    act('light', glow, { tint: 'fff0a0' }, { size: '0:0.3 0.25:2.6 1:2.2 1.3:1.6', fade: '0:0 0.2:1 0.9:0.9 1.3:0' }),
    ...[0, 60, 120, 180, 240, 300].map((turn, index) =>
      act(
        `ray${index}`,
        ray,
        { turn, tint: 'ffe680', detail: 0.5 },
        { turn: '0:0 1.3:70', size: '0:0 0.3:1 1:0.9 1.3:0.2', fade: '0:0 0.2:0.9 1:0.8 1.3:0' },
      ),
    ),
    scatter('star', goldStar, { count: 8, reach: 130, from: 20, seconds: 1.2, fall: 30, spin: 200, size: 0.85 }),
    scatter('spark', sparkle, { count: 8, reach: 150, from: 30, start: 0.15, seconds: 1, spin: 90, tints: GAY }),
  ]);

/** Light behind a unit that wants to be noticed. */
const flickering = () =>
  effect(CELL, 1.6, [
    act(
      'light',
      glow,
      { tint: 'fff0a0' },
      { size: breathe(0.12, { rounds: 2 }), fade: '0:0.65 0.4:1 0.8:0.65 1.2:1 1.6:0.65' },
    ),
    twinkles('-58,10 50,-30 0,-64 -40,-44 62,18', 1.6, GOLD),
  ]);

const cloud = () =>
  effect([220, 220], 1.3, [
    ...[
      [0, 20, 2.3],
      [-62, 34, 1.9],
      [62, 34, 1.9],
      [-40, -26, 2],
      [44, -26, 2],
      [0, -58, 1.9],
      [-76, 0, 1.4],
      [78, 4, 1.4],
    ].map(([x, y, size], index) => {
      const late = (index % 4) * 0.04;
      return act(
        `puff${index}`,
        puff,
        { at: [x!, y!] },
        {
          size: `0:0 ${late + 0.3}:${size! * 1.1} 0.6:${size} ${0.95 + late}:${size! * 0.7} 1.3:0`,
          move: `0:${-x! * 0.5},${y! * 0.5} 0.4:0,0 0.7:0,0 1.3:${x! * 0.7},${20 - y! * 0.4}`,
          fade: `0:1 0.8:1 1.3:0`,
        },
      );
    }),
    scatter('spark', sparkle, { count: 7, reach: 140, from: 60, start: 0.5, seconds: 0.7, spin: 90, tints: GOLD }),
  ]);

/** A magic bug: it flies over the island until somebody catches it. */
function bug(): Figure {
  const body = (from: string, to: string) => () =>
    `<circle r="19" cy="2" fill="${to}"/><circle r="18" fill="${from}"/><ellipse cx="-6" cy="-8" rx="6" ry="4" fill="#fff" opacity=".7"/>` +
    '<ellipse cx="5" cy="-2" rx="4" ry="5.5" fill="#2a1526"/><ellipse cx="-7" cy="-2" rx="4" ry="5.5" fill="#2a1526"/><path d="M-6 7Q-1 12 4 7" fill="none" stroke="#2a1526" stroke-width="2.6" stroke-linecap="round"/>' +
    '<path d="M-6 -17Q-12 -28 -18 -27M6 -17Q12 -28 18 -27" fill="none" stroke="#7a4a2b" stroke-width="3" stroke-linecap="round"/>';
  const wing = () =>
    '<path d="M0 0Q10 -34 34 -26Q42 -6 0 4Z" fill="#f4fbff" fill-opacity=".85" stroke="#a8d8f0" stroke-width="2"/>';
  const flight = (speed: number) =>
    movement(1.2, {
      bug: { move: drift(5, 8), turn: wave(8, { late: 0.2 }) },
      wingRight: { size: breathe(0.5, { rounds: 6 * speed }) },
      wingLeft: { size: breathe(0.5, { rounds: 6 * speed }) },
      light: { size: breathe(0.15, { rounds: 2 }) },
    });
  return {
    width: 80,
    height: 80,
    parts: [
      { name: 'light', on: 'bug', at: [0, 0], draw: glow, tint: 'fff6b0', size: 0.7, opacity: 0.8 },
      { name: 'wingRight', on: 'bug', at: [8, -6], draw: wing },
      { name: 'wingLeft', on: 'bug', at: [-8, -6], size: [-1, 1], draw: wing },
      { name: 'bug', at: [0, 4], draw: body('#9be15d', '#4f9a2c') },
    ],
    skins: {
      standart: { bug: body('#9be15d', '#4f9a2c') },
      energy: { bug: body('#ffb43c', '#e0641c') },
      coin: { bug: body('#ffe27a', '#d99a1c') },
    },
    movements: { animation: flight(1), animation2: flight(2) },
  };
}

const bubble = { width: 130, height: 130 };

/** The bubble around a dish that a hero asks for: one half behind the dish, one before it. */
const bubbleBehind = (): Figure => ({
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

const bubbleBefore = (): Figure => ({
  ...bubble,
  parts: [
    {
      name: 'shine',
      at: [0, 0],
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

/** How much energy a chest holds: one bolt, two, or three on a star. */
function energyStar(): Figure {
  const bolts = {
    1: [[0, 0, 0, 1]],
    2: [
      [-13, 3, 8, 0.9],
      [13, -3, -8, 0.9],
    ],
    3: [
      [-20, 5, 14, 0.85],
      [20, 5, -14, 0.85],
      [0, -5, 0, 1.05],
    ],
  } as const;
  const shown = (level: string, moves: (index: number) => object) =>
    Object.fromEntries(
      Object.entries(bolts).flatMap(([other, places]) =>
        places.map((_, index) => [`bolt${other}${index}`, other === level ? moves(index) : { fade: '0:0' }]),
      ),
    );
  return {
    width: 90,
    height: 90,
    parts: [
      { name: 'light', at: [0, 0], draw: glow, tint: 'fff0a0', size: 0.8 },
      ...Object.entries(bolts).flatMap(([level, places]) =>
        places.map(([x, y, turn, size], index) => ({
          name: `bolt${level}${index}`,
          at: [x, y] as const,
          turn,
          size,
          draw: bolt,
        })),
      ),
    ],
    movements: Object.fromEntries(
      Object.keys(bolts).flatMap((level) => [
        [
          `${level}_emergence`,
          movement(0.5, {
            light: { size: '0:0 0.3:1.5 0.5:1' },
            ...shown(level, () => ({ fade: '0:1', size: '0:0 0.25:1.35 0.38:0.9 0.5:1' })),
          }),
        ],
        [
          `${level}_idle`,
          movement(1.6, {
            light: { size: breathe(0.15) },
            ...shown(level, (index) => ({
              fade: '0:1',
              size: breathe(0.07, { late: index * 0.15 }),
              move: drift(0, 2, { late: index * 0.2 }),
            })),
          }),
        ],
        [
          `${level}_disappearance`,
          movement(0.35, {
            light: { size: '0:1 0.35:0' },
            ...shown(level, () => ({ fade: '0:1', size: '0:1 0.12:1.25 0.35:0' })),
          }),
        ],
      ]),
    ),
  };
}

const prize = (draw: () => string): Figure => ({
  width: 70,
  height: 70,
  parts: [
    { name: 'light', at: [0, 0], draw: glow, tint: 'fff0a0', size: 0.7 },
    { name: 'prize', at: [0, 0], draw, size: 1.1 },
    { name: 'spark', at: [14, -16], draw: sparkle, size: 0.6 },
  ],
  movements: {
    idle: movement(2.2, {
      prize: { move: drift(0, 4), turn: wave(7, { late: 0.25 }), size: '0:1 0.9:1 1.1:1.12 1.3:1 2.2:1' },
      light: { size: breathe(0.12) },
      spark: { size: '0:0 1:0 1.25:1 1.5:0 2.2:0', turn: '0:0/ 2.2:180' },
    }),
  },
});

function helicopter(): Figure {
  const parts = [
    { name: 'machine', at: [0, 0] as const, draw: () => emoji('helicopter', { x: 0, y: 60, size: 150, flip: true }) },
    {
      name: 'rotor',
      on: 'machine',
      at: [-4, -48] as const,
      draw: () =>
        '<ellipse rx="72" ry="7" fill="#fff" opacity=".55"/><path d="M-66 0H66" stroke="#6b7a9c" stroke-width="3" opacity=".5"/>',
    },
    {
      name: 'rope',
      on: 'machine',
      at: [0, 40] as const,
      draw: () => '<path d="M0 0V34" stroke="#7a4a2b" stroke-width="4"/>',
    },
    { name: 'gift', on: 'rope', at: [0, 70] as const, draw: () => emoji('wrapped-gift', { x: 0, y: 58, size: 66 }) },
  ];
  const whirl = (seconds: number) => () =>
    Array.from({ length: Math.round(seconds * 16) + 1 }, (_, step) => ({
      time: step / 16,
      value: [step % 2 ? 1 : 0.72, 1] as const,
    }));
  return {
    width: 180,
    height: 220,
    parts,
    movements: {
      appearance: movement(4, {
        machine: { move: '0:-260,200 0.5:8,-8 0.7:0,0 4:0,0', turn: '0:-14 0.45:9 0.8:0 4:0' },
        rope: { turn: '0:40 0.5:-24 0.9:14 1.4:-8 2:4 2.8:0 4:0' },
        rotor: { size: whirl(4) },
      }),
      disappearance: movement(0.9, {
        machine: { move: '0:0,0 0.2:-10,-10 0.9:330,260', turn: '0:0 0.25:6 0.9:-16' },
        rope: { turn: '0:0 0.4:-30 0.9:-20' },
        rotor: { size: whirl(0.9) },
      }),
    },
  };
}

const barrel = (): Figure => ({
  width: 100,
  height: 100,
  parts: [
    { name: 'ripple', at: [0, 26], draw: ring, size: 0.8, detail: 0.5 },
    {
      name: 'barrel',
      at: [0, 20],
      draw: () => emoji('oil-drum', { x: 0, y: 34, size: 84, rotate: 12, recolour: ({ l }) => ({ h: 26, s: 0.5, l }) }),
    },
  ],
  movements: {
    appearance: movement(0.8, {
      barrel: { move: '0:0,-70 0.35:0,16 0.6:0,-5 0.8:0,0', fade: '0:0 0.15:1' },
      ripple: { size: '0:0 0.5:1.4 0.8:1' },
    }),
    animation: movement(2.4, {
      barrel: { move: drift(0, 4), turn: wave(5, { late: 0.2 }) },
      ripple: { size: breathe(0.12), fade: '0:0.9 1.2:0.5 2.4:0.9' },
    }),
  },
});

export const mergeEffects: BundleSource = {
  bundle: 'merge',
  skeletons: [
    skeleton('merge_json', merged),
    skeleton('reward_highlight_json', landed),
    skeleton('destruction_json', destroyed),
    skeleton('appearance_json', appeared),
    skeleton('hint_json', hint),
    skeleton('bonus_shining_json', bonus),
    skeleton('flickering_json', flickering),
    skeleton('change_stage_cloud_json', cloud),
    skeleton('pixels_json', bug),
    skeleton('recipe_bubble_down_json', bubbleBehind),
    skeleton('recipe_bubble_up_json', bubbleBefore),
    skeleton('energy_star', energyStar),
    skeleton('prize_shining_json', () => shining(200)),
    skeleton('battle_star', () => prize(goldStar)),
    skeleton('battle_coin', () => prize(goldCoin)),
    skeleton('specialoffer_helicopter_json', helicopter),
    skeleton('adsbarrel_json', barrel),
  ],
};
