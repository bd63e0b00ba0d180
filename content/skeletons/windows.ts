/*
 * Builds the animated figures shown in and behind windows and between scenes, and lists them by
 * bundle in `windows`. A figure is a size, a list of parts and a set of named movements;
 * `skeleton` receives the building function itself, so `triumph` is wrapped in an arrow that
 * supplies its arguments. Movements find their parts by name, so renaming a part means renaming
 * its courses too. A course is a string of time:value keys in seconds. A part with `on` goes along
 * with the part named there, which is how one course can move a whole group.
 */
import { building, pennant, roof, walls } from '../art/buildings';
import { bush } from '../art/plants';
import { emoji } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource } from '../source';
import { act, effect, scatter, together } from './effects/compose';
import { GAY, GOLD, glow, goldStar, paper, puff, sparkle } from './effects/lights';
import { shining, twinkles } from './effects/shine';
import { placed } from './placed';
import { breathe, drift, wave } from './rig/courses';
import type { Draw, Figure, Part } from './rig/figure';
import { type Moves, movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Half of the widest screen and of the highest, with something to spare. */
const HALF = { width: 2060, height: 1000 };

/** Clouds that close over the scene from both sides, and part again. They must cover 3900 x 1800 without a gap. */
function curtain(): Figure {
  // A narrow strip of 20 x 200 around its own origin. The Sky part stretches it by 120 across and
  // 10 down to 2400 x 2000; as the gradient runs from top to bottom, the sideways stretch does not
  // distort it.
  const sky: Draw = () => `<rect x="-10" y="-100" width="20" height="200" fill="${vertical('#f4fbff', '#bfe6f8')}"/>`;
  const cloud: Draw = () =>
    `<circle r="80" fill="${radial(['#ffffff', { at: 0.62, color: '#f1f8ff' }, '#cfe4f6'], { x: 0.42, y: 0.3, radius: 0.72 })}"/>`;
  // The first part draws nothing. It only carries its half, so one move of `left` or `right`
  // shifts the sky and all its clouds. `direction` mirrors the x values. The sky is centred 900
  // from the seam and is 2400 wide, so it reaches from 300 beyond the seam out to 2100, past the
  // figure's half width of 1950.
  const side = (name: string, direction: 1 | -1): Part[] => [
    { name, at: [0, 0] },
    ...Array.from({ length: 9 }, (_, index): Part => {
      // Nine rows from -950 to 970. The circle of 80 grows to a radius of 200 at size 2.5, so rows
      // 240 apart overlap.
      const y = -HALF.height + 50 + index * 240;
      return {
        name: `${name}Far${index}`,
        on: name,
        at: [direction * -60, y],
        size: 2.5,
        detail: 0.6,
        draw: cloud,
        tint: 'd9ecfa',
      };
    }),
    {
      name: `${name}Sky`,
      on: name,
      at: [direction * (HALF.width / 2 - 130), 0],
      size: [(HALF.width + 340) / 20, (HALF.height * 2) / 200],
      draw: sky,
    },
    ...Array.from({ length: 10 }, (_, index): Part => {
      // Ten rows from -1000 to 998. At size 2.1 the radius is 168, well over half the step of 222,
      // so the column has no holes. The remainder shifts the clouds to 60, 94 or 128 from the
      // seam, which breaks up the straight edge; even at 128 a cloud still crosses the seam by 40.
      const y = -HALF.height + index * 222;
      return {
        name: `${name}Near${index}`,
        on: name,
        at: [direction * (60 + (index % 3) * 34), y],
        size: 2.1,
        detail: 0.6,
        draw: cloud,
      };
    }),
  ];
  // Swells the Near clouds to full size. The keys must spell the names given in `side`, and the
  // ten here must match the ten rows there. `seconds` has to be the length of the movement that
  // takes these courses, so that the growth ends with it.
  const billow = (seconds: number): Record<string, Moves> =>
    Object.fromEntries(
      ['left', 'right'].flatMap((name) =>
        Array.from({ length: 10 }, (_, index) => [`${name}Near${index}`, { size: `0:0.8 ${seconds}:1` }]),
      ),
    );
  // Must clear the screen including the overlap: the sky reaches 300 past the seam, so a half
  // pushed out by 2320 has its inner edge at 2020, outside the half width of 1950.
  const away = HALF.width + 260;
  // In `close` both halves run 26 past their resting place at 0.46 and then settle, so they press
  // into each other instead of stopping dead. The emblem stays at size 0 until 0.34, when the
  // halves have come most of the way. The glint has a course of zeros there because it would
  // otherwise be seen. `open` starts from the pose in which `close` ends, so the two join without
  // a jump.
  return {
    width: 3900,
    height: 1800,
    parts: [
      ...side('left', -1),
      ...side('right', 1),
      { name: 'emblem', at: [0, 20], draw: () => emoji('pineapple', { x: 0, y: 130, size: 260 }) },
      { name: 'glint', at: [66, -60], draw: sparkle, size: 2 },
    ],
    movements: {
      close: movement(0.6, {
        ...billow(0.6),
        left: { move: `0:${-away},0 0.46:26,0 0.6:0,0` },
        right: { move: `0:${away},0 0.46:-26,0 0.6:0,0` },
        emblem: { size: '0:0 0.34:0 0.5:1.2 0.6:1', turn: '0:-30 0.34:-30 0.6:0' },
        glint: { size: '0:0 0.6:0' },
      }),
      open: movement(0.7, {
        left: { move: `0:0,0 0.12:30,0 0.7:${-away},0` },
        right: { move: `0:0,0 0.12:-30,0 0.7:${away},0` },
        emblem: { size: '0:1 0.12:1.18 0.32:0', turn: '0:0 0.32:40' },
        glint: { size: '0:0 0.1:1.4 0.28:0' },
      }),
    },
  };
}

/** Something is loading: pineapples chase each other round. */
const waiting = (): Figure => {
  const count = 8;
  // Size and opacity rise together from 0.35 for `fruit0` to about 0.92 for `fruit7`, so the ring
  // reads as a head with a fading tail.
  const dots = Array.from({ length: count }, (_, index): Part => {
    // Angle in radians. Index 2 of 8 gives a quarter of the circle, which puts that fruit at (0,
    // 92).
    const turn = (index / count) * 2 * Math.PI;
    return {
      name: `fruit${index}`,
      on: 'wheel',
      at: [Math.cos(turn) * 92, Math.sin(turn) * 92],
      size: 0.35 + (index / count) * 0.65,
      opacity: 0.35 + (index / count) * 0.65,
      // `y` is half of `size`, to bring the middle of the picture onto the part's origin. The
      // fruit turns about that point, so an offset would make it wobble.
      draw: () => emoji('pineapple', { x: 0, y: 26, size: 52 }),
    };
  });
  // The wheel makes one turn while each fruit makes one the other way in the same time. The two
  // cancel out, so the pineapples circle but stay upright; change both courses or neither. Whole
  // turns let the last frame meet the first when the movement repeats.
  return {
    width: 240,
    height: 240,
    parts: [{ name: 'wheel', at: [0, 0] }, ...dots],
    movements: {
      idle: movement(1.4, {
        wheel: { turn: '0:0/ 1.4:-360' },
        ...Object.fromEntries(dots.map(({ name }) => [name, { turn: '0:0/ 1.4:360' }])),
      }),
    },
  };
};

/** Rays and lights behind something that the player has won. */
function triumph(size: number, places: string, name: string): Figure {
  const rays = shining(size, 'fff0a0', 12);
  // `places` is a list of x,y pairs separated by spaces. One round of the lights lasts 4 seconds,
  // and `fourfold` fills the 12 seconds of the movement with it, so these numbers have to change
  // together.
  const lights = twinkles(places, 4, GOLD, 1.6);
  // Keeps the size and parts of the rays but replaces their movements with a single one called
  // `name`. It relies on `shining` supplying a movement `idle`.
  return {
    ...rays,
    parts: [...rays.parts, ...lights.parts],
    movements: { [name]: movement(12, { ...rays.movements.idle!.parts, ...fourfold(lights.moves) }) },
  };
}

/** The lights' four seconds three times in a row, to go with the slow wheel. */
function fourfold(moves: Record<string, Moves>): Record<string, Moves> {
  // Writes the course out once for each start and adds 0, 4 or 8 to the time before each colon;
  // rounding to two decimals trims noise from the addition. Where two rounds meet, the same time
  // turns up twice, and the filter keeps the first key. For example, '0:0 1:1 4:0' becomes '0:0
  // 1:1 4:0 5:1 8:0 9:1 12:0'. A course must therefore end on the value it starts with, or the
  // dropped key would be missed.
  const again = (course: string) =>
    [0, 4, 8]
      .flatMap((start) =>
        course.split(' ').map((key) => key.replace(/^[\d.]+/, (time) => String(+(Number(time) + start).toFixed(2)))),
      )
      .filter((key, index, all) => index === 0 || Number.parseFloat(key) > Number.parseFloat(all[index - 1]!))
      .join(' ');
  // Only `size` is carried over, so a course for anything else would be lost here. The cast
  // requires each entry to have a `size` written as a string.
  return Object.fromEntries(Object.entries(moves).map(([part, { size }]) => [part, { size: again(size as string) }]));
}

/** The badge of a new level: its number stands in the middle, the title on the ribbon above. */
function levelUp(): Figure {
  // The lower gold disc shows as a rim of 8 at the bottom. The blue disc is smaller by 6 and
  // lowered by 3, which leaves 9 of its edge at the top and 3 at the bottom.
  const badge: Draw = () =>
    `<circle r="176" cy="8" fill="${palette.goldEdge}"/><circle r="176" fill="${vertical(...palette.gold)}"/>` +
    `<circle r="150" fill="${palette.blueEdge}"/><circle r="144" cy="3" fill="${vertical(...palette.blue)}"/>` +
    '<path d="M-118 -44A126 126 0 0 1 -20 -124" fill="none" stroke="#fff" stroke-width="18" stroke-linecap="round" opacity=".45"/>';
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
        // Seven leaves from 20 to 140 degrees, set 196 from the centre so that they stand out
        // beyond the badge's radius of 176. With `side` 1 the first lands near (67, 184) and the
        // last near (126, -150); -1 puts them on the opposite side.
        const turn = 20 + index * 20;
        return `<g transform="rotate(${side * -turn}) translate(0 196) rotate(${side * 62})"><path d="M-36 0Q-8 -26 38 0Q-8 22 -36 0Z" fill="${vertical('#a8e86a', '#3f9a3c')}"/></g>`;
      }).join('');
  const stars = [-128, 0, 128].map((x, index) => ({ x, y: index === 1 ? 204 : 176, size: index === 1 ? 2.6 : 2 }));
  const rays = shining(980, 'ffe680', 12);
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
  // Holds paper and sparks invisible during `idle`, where their own courses do not run.
  const calm = Object.fromEntries([...party.parts, ...sparks.parts].map(({ name }) => [name, { fade: '0:0' }]));
  // `animation` ends with the wheel at 60 degrees, and `idle` picks it up there at the same 30
  // degrees a second. The tails come before the ribbon in the list to lie behind it, although they
  // are fastened to it.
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
        ribbon: { size: '0:0,0.6 0.3:0,0.6 0.52:1.08,1 0.66:0.98,1 0.78:1,1 2:1,1' },
        ...Object.fromEntries(
          stars.map((_, index) => {
            // The stars follow each other at 0.6, 0.74 and 0.88. The last one settles at 1.18,
            // which leaves room before the closing key at 2.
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

/** The piece of land in the tavern on which the recruits will stand. */
const islandGround = (): Figure => ({
  width: 440,
  height: 330,
  parts: [
    {
      name: 'sea',
      at: [0, 60],
      draw: () =>
        `<ellipse rx="214" ry="96" fill="${radial([
          { color: '#d7fbff', opacity: 0.9 },
          { at: 0.7, color: '#8fe0f0', opacity: 0.6 },
          { color: '#59d3e6', opacity: 0 },
        ])}"/>`,
    },
    {
      name: 'land',
      at: [0, 0],
      // The side of the block is painted first and the grass diamond over it, leaving about 40 of
      // earth in view. The two crossing lines join the midpoints of the diamond's edges and split
      // it into four fields.
      draw: () =>
        `<path d="M-196 6L0 118L196 6V46L0 160L-196 46Z" fill="${vertical('#e0a766', '#8a5a33')}" stroke="#8a5a33" stroke-width="8" stroke-linejoin="round"/>` +
        `<path d="M0 -104L196 6L0 118L-196 6Z" fill="${vertical('#b6ea68', '#86cf45')}" stroke="#86cf45" stroke-width="8" stroke-linejoin="round"/>` +
        '<path d="M-98 -49L98 62M98 -49L-98 62" stroke="#6fb834" stroke-width="3" opacity=".5"/>' +
        '<path d="M-140 2l5 -12 5 12M120 20l5 -12 5 12M-20 -74l5 -12 5 12M30 84l5 -12 5 12" fill="none" stroke="#5aa52a" stroke-width="4" stroke-linecap="round"/>',
    },
    { name: 'bush', at: [-176, 14], draw: placed(bush(46)) },
    { name: 'flower', at: [170, 12], draw: () => emoji('sunflower', { x: 0, y: 0, size: 56 }) },
  ],
  movements: {
    animation2: movement(4, {
      sea: { size: breathe(0.05) },
      bush: { size: breathe(0.05, { late: 0.2 }) },
      flower: { turn: wave(6, { late: 0.3 }) },
    }),
  },
});

/**
 * A single burst of one second. The light has faded out at 0.95 and the scattered pieces take 0.95
 * and 0.8, so they fit into that length.
 */
const recruited = () =>
  effect([300, 240], 1, [
    act('light', glow, { tint: 'fff0a0' }, { size: '0:0.6 0.2:3.2 0.9:2', fade: '0:0 0.15:1 0.95:0' }),
    scatter('star', goldStar, { count: 7, reach: 150, from: 20, seconds: 0.95, fall: 30, spin: 200, size: 0.8 }),
    scatter('spark', sparkle, { count: 8, reach: 170, from: 30, seconds: 0.8, spin: 90, tints: GOLD }),
  ]);

/** Over the title of a guide: a castle looks over the edge of the window between clouds. */
const guideTitle = (): Figure => {
  const masonry = { masonry: 'stones', color: '#c9cde0' } as const;
  const keep = building(
    walls(84, 60, { ...masonry, windows: [0] }),
    roof('battlement', 94, 22, '#dfe3f0'),
    walls(54, 26, { ...masonry, windows: [0] }),
    roof('cone', 76, 56, '#ff6b7d'),
  );
  const tower = building(walls(46, 52, { ...masonry, windows: [0] }), roof('cone', 66, 50, '#5a8df5'));
  // The heights come from the buildings, so a taller wall lifts its flag. The 40 is the castle's
  // 50 with the keep's -8, less 2; the 44 follows in the same way from the towers' -4. The x
  // values must match those in the castle's `draw`.
  const flags = together(
    [
      [0, 40 - keep.height],
      [-84, 44 - tower.height],
      [84, 44 - tower.height],
    ].map(([x, y], index) =>
      act(
        `flag${index}`,
        () => pennant('#ffc93c', 28).svg(),
        { on: 'castle', at: [x!, y!] },
        { shear: drift(0, 10, { late: index * 0.2, rounds: 2 }) },
      ),
    ),
  );
  // Triples of x, y and size, from left to right. The order counts, since the index delays each
  // cloud in both movements.
  const clouds = [
    [-150, 40, 1.5],
    [-96, 52, 1.7],
    [-30, 56, 1.5],
    [36, 54, 1.7],
    [100, 50, 1.6],
    [156, 42, 1.4],
  ] as const;
  // The flags need no course in `emergence`: they hang on the castle and follow its move and its
  // squash. The clouds come after the castle in the list, so they cover its foot at y 50.
  return {
    width: 400,
    height: 260,
    parts: [
      ...flags.parts,
      {
        name: 'castle',
        at: [0, 50],
        draw: () => placed(tower, -84, -4)() + placed(tower, 84, -4)() + placed(keep, 0, -8)(),
      },
      ...clouds.map(([x, y, size], index) => ({ name: `cloud${index}`, at: [x, y] as const, size, draw: puff })),
    ],
    movements: {
      emergence: movement(0.8, {
        castle: {
          move: '0:0,-120 0.2:0,-120 0.5:0,12 0.7:0,0 0.8:0,0',
          size: '0:0,0= 0.2:1,0.6 0.5:0.95,1.08 0.8:1,1',
        },
        ...Object.fromEntries(
          clouds.map((_, index) => [
            `cloud${index}`,
            { size: `0:0 ${0.15 + index * 0.04}:1.15 ${0.35 + index * 0.04}:1 0.8:1` },
          ]),
        ),
      }),
      idle: movement(3, {
        ...flags.moves,
        ...Object.fromEntries(
          clouds.map((_, index) => [
            `cloud${index}`,
            { move: drift(5, 2, { late: index * 0.17 }), size: breathe(0.04, { late: index * 0.13 }) },
          ]),
        ),
      }),
    },
  };
};

/** What stands in and behind windows, and between two scenes. */
export const windows: BundleSource[] = [
  { bundle: 'transition', skeletons: [skeleton('transition_json', curtain)] },
  {
    bundle: 'main',
    skeletons: [
      skeleton('wait_json', waiting),
      skeleton('reward_spine_json', () => triumph(900, '-260,-120 240,-180 300,60 -310,90 20,-270', 'animation')),
    ],
  },
  {
    bundle: 'startquest',
    skeletons: [skeleton('finish_quest_json', () => triumph(760, '-330,-40 310,-90 0,-230 -250,-170 340,70', 'idle'))],
  },
  {
    bundle: 'orderswindow',
    skeletons: [skeleton('island_ground_json', islandGround), skeleton('ow_rewards_highlight_json', recruited)],
  },
  { bundle: 'levelupwindow', skeletons: [skeleton('levelup_json', levelUp)] },
  { bundle: 'guidewindow', skeletons: [skeleton('title_animation_json', guideTitle)] },
];
