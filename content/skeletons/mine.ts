/*
 * Builds the skeletons of the `minesweeper` bundle: a cell that cracks or blows up, a blow of a
 * pickaxe, the sign of a cleared mine, and a sleeping dragon in two layouts. Each figure is a list
 * of parts plus movements that address those parts by name, so a renamed part must be renamed in
 * the movements and skins too. Effects such as the debris and the blast come as pairs of `parts`
 * and `moves`, and both have to be merged into the figure. The two dragon figures share `sleeper`
 * and differ in place, size and surroundings.
 */
import { boulder } from '../art/boulder';
import { define } from '../draw/drawing';
import { emoji } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource } from '../source';
import { unit } from '../ui/unitPiece';
import { act, scatter, together, unseen } from './effects/compose';
import { GOLD, glow, goldStar, puff, sparkle } from './effects/lights';
import { shining, twinkles } from './effects/shine';
import { sleepingDragon } from './people/sleepingDragon';
import { pickaxe } from './people/tools';
import { breathe, wave } from './rig/courses';
import type { Draw, Figure, Part } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Distance between the middles of neighbouring cells. */
const SIDE = 123;
/**
 * Shades for the two kinds of rock. Both go to `boulder` together with its variant, 0 or 1.
 */
const [LIGHT, DARK] = ['#93a0d4', '#7f8cc4'];
const [LIGHT_SAND, DARK_SAND] = ['#eed5ab', '#e3c598'];

/** Half of a rock. The halves fall apart when the rock is cracked. */
const half =
  (rock: Draw, side: 'left' | 'right'): Draw =>
  () => {
    // The clip runs far past the rock on the outer side, so that its zigzag alone decides where
    // the rock is cut. Both sides use the same zigzag, which makes the halves fit together without
    // a gap before they move.
    const edge = side === 'left' ? -SIDE : SIDE;
    const part = define(
      `<clipPath id="%id"><path d="M${edge} -70H8L-9 -30L7 -8L-6 16L9 36L0 70H${edge}Z"/></clipPath>`,
    );
    return `<g clip-path="${part}">${rock()}</g>`;
  };

/** The ground under a rock. It covers the seams between the cells. */
const sand =
  (color: string): Draw =>
  () => {
    // Half the distance between cells plus 1, which is 62.5. The square is therefore 125 wide
    // while the cells are 123 apart, so neighbours overlap by 2.
    const end = SIDE / 2 + 1;
    return `<rect x="${-end}" y="${-end}" width="${2 * end}" height="${2 * end}" fill="${color}"/>`;
  };

/** Drawings of a cell. Two kinds of cells alternate like the squares of a chessboard. */
const cellDraws = (rock: Draw, ground: string) => ({
  ground: sand(ground),
  rock,
  left: half(rock, 'left'),
  right: half(rock, 'right'),
});

/**
 * One cell in its states: `idle` shows the whole rock, `boom` cracks it, `bomb` sets off the bomb
 * under it, and `bomb_idle` lets the bomb pop up and wobble. Apart from the rock, the parts start
 * with opacity 0, and a movement has to fade in what it needs.
 */
function cell(): Figure {
  // Debris of a cracked rock. Its 0.5 seconds equal the length of `boom`, where the fade put in
  // after the spread replaces a fade that the debris brings along.
  const bits = scatter('bit', puff, {
    count: 6,
    reach: 76,
    from: 12,
    seconds: 0.5,
    fall: 30,
    size: 0.7,
    tints: ['c3cdf0', '8f9bd0'],
  });
  // The explosion has to fit into the one second of `bomb`; the smoke takes longest with 0.95. The
  // flash has a fade of its own, which `bomb` keeps. Pieces without one get a default that holds
  // until 0.6 and ends at 0.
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
  // A single key at time 0 holds its value for the whole movement. `whole` and `gone` thus switch
  // a part on or off without a transition.
  const whole = { fade: '0:1' };
  const gone = { fade: '0:0' };
  // The keys of `light` and `dark` equal the names of the parts `ground`, `rock`, `left` and
  // `right`, because the skins replace drawings by these names. The bomb and the particles have no
  // entry and look the same in both skins.
  const light = cellDraws(() => boulder(0, LIGHT), LIGHT_SAND);
  const dark = cellDraws(() => boulder(1, DARK), DARK_SAND);
  // Parts are listed from back to front, so the whole rock hides its halves and the bomb. In `at`
  // y grows downwards, but in `move` it grows upwards: the halves of `boom` rise to 6 at 0.14
  // seconds and then drop to -40.
  return {
    width: SIDE + 1,
    height: SIDE + 1,
    parts: [
      { name: 'ground', at: [0, 0], opacity: 0, draw: light.ground },
      { name: 'bomb', at: [0, 4], opacity: 0, draw: () => emoji('bomb', { x: 0, y: 46, size: 92 }) },
      { name: 'left', at: [0, 0], opacity: 0, draw: light.left },
      { name: 'right', at: [0, 0], opacity: 0, draw: light.right },
      { name: 'rock', at: [0, 0], draw: light.rock },
      ...bits.parts.map((part) => ({ ...part, opacity: 0 })),
      ...blast.parts.map((part) => ({ ...part, opacity: 0 })),
    ],
    skins: { '1': light, '2': dark },
    movements: {
      idle: movement(1, {
        rock: whole,
        ground: gone,
        left: gone,
        right: gone,
        bomb: gone,
        ...unseen(bits),
        ...unseen(blast),
      }),
      boom: movement(0.5, {
        rock: gone,
        ground: whole,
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
        rock: gone,
        left: gone,
        right: gone,
        bomb: { fade: '0:1 0.3:1 0.34:0', size: '0:1 0.1:1.2 0.2:1.05 0.3:1.5' },
        ...Object.fromEntries(
          Object.entries(blast.moves).map(([name, moves]) => [name, { ...moves, fade: moves.fade ?? '0:1 0.6:1 1:0' }]),
        ),
      }),
      bomb_idle: movement(1.2, {
        rock: gone,
        left: gone,
        right: gone,
        bomb: { fade: '0:1', size: '0:0 0.2:1.2 0.35:0.95 0.5:1 1.2:1', turn: '0:0 0.6:-7 0.8:7 1:-4 1.2:0' },
        ...unseen(bits),
        ...unseen(blast),
      }),
    },
  };
}

/**
 * The pickaxe swings back from -30 to -52 degrees, strikes through to 34 between 0.2 and 0.35
 * seconds, recoils to 26 and shrinks to nothing. It has size 0 at the end, so nothing remains on
 * the cell after the blow.
 */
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
  // The crossed pickaxes mirror each other: side -1 gives x -30 and a turn of 42, side 1 gives x
  // 30 and -42. They come before the sign in the list, so they stick out from behind it.
  const picks = [-1, 1].map((side) => ({
    name: side < 0 ? 'pickLeft' : 'pickRight',
    at: [side * 30, -30] as const,
    turn: side * -42,
    size: 1.9,
    draw: pickaxe,
    detail: 1.6,
  }));
  // The middle star is larger and sits 22 higher than its neighbours. In `emergence` the stars
  // follow each other by 0.1 seconds: the first starts to grow at 0.3, the last at 0.5, and that
  // one has settled at 0.78, before the closing key at 0.9. A longer delay or more stars must
  // still stay below 0.9.
  const stars = [-120, 0, 120].map((x, index) => ({
    name: `star${index}`,
    at: [x, index === 1 ? -126 : -104] as const,
    size: index === 1 ? 2.6 : 2,
    draw: goldStar,
    detail: 2,
  }));
  // The moves of the rays, taken over into the sign's own `idle`. Inside this function the name
  // hides the imported light `glow`.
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
function sleeper(x: number, y: number, gold: string, size = 1): Pick<Figure, 'parts' | 'movements'> {
  // The 4 equals the length of the movement below, so that the glitter repeats together with the
  // breathing.
  const glitter = twinkles(gold, 4, GOLD, 2);
  // The offset to the nostrils is scaled along with the dragon. In the den, with x 893 and size
  // 0.8, the breath starts at 893 - 196.8 = 696.2.
  const nostrils = [x - 246 * size, y - 76 * size] as const;
  // Two puffs take turns: `breath0` rises during the first two seconds, `breath1` during the last
  // two. Each is invisible at the start and the end, so its jump back to the nostrils doesn't show
  // when the movement repeats.
  return {
    parts: [
      { name: 'dragon', at: [x, y], size, draw: sleepingDragon },
      { name: 'breath0', at: nostrils, draw: puff, tint: 'd8ccec' },
      { name: 'breath1', at: nostrils, draw: puff, tint: 'd8ccec' },
      ...glitter.parts,
    ],
    movements: {
      animation: movement(4, {
        dragon: { size: breathe(0.03) },
        breath0: { move: '0:0,0 2:-80,110 4:-80,110', size: '0:0.3 2:1.6 4:1.6', fade: '0:0 0.4:0.6 2:0 4:0' },
        breath1: { move: '0:0,0 2:0,0 4:-80,110', size: '0:0.3 2:0.3 4:1.6', fade: '0:0 2:0 2.4:0.6 4:0' },
        ...glitter.moves,
      }),
    },
  };
}

/** The dragon's treasure, standing on (x, y). */
const treasure = (x: number, y: number, size: number): Part => ({
  name: 'chest',
  at: [x, y],
  // Drawn around (0, 0), since `at` already places the chest. The movements of the sleeper don't
  // mention it, so it stands still.
  draw: () => unit('treasure3', 0, 0, size),
});

/** The sleeping dragon for the right edge of the background. */
function den(): Figure {
  const { parts, movements } = sleeper(893, 420, '-880,380 -700,430 760,520 930,360 -980,440 600,560', 0.8);
  return { width: 2600, height: 1200, parts: [...parts, treasure(690, 560, 230)], movements };
}

/** The dragon with its treasure, for portrait screens, on which the edge of the background isn't visible. */
function hoard(): Figure {
  // At full size the nostrils lie at x -291, just inside the half-width of 310. Moving the dragon
  // further left would push its breath out of the figure.
  const { parts, movements } = sleeper(-45, 112, '130,60 260,90 190,120');
  return { width: 620, height: 290, parts: [...parts, treasure(205, 132, 200)], movements };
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
