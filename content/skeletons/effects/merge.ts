/*
 * Builds the effects for merging, landing, destroying and revealing units, the marker of a target
 * cell and the attention light, and lists them in one bundle with figures imported from
 * neighbouring modules. The burst effects follow one pattern: a glow or ring is strongest early
 * and fades, while scattered pieces fly on until shortly before the end. Each local function
 * returns a complete figure, and the list at the end gives it its skeleton name. Courses are
 * written as "time:value" pairs, whose times have to rise and stay within the length passed to
 * `effect`.
 */
import type { BundleSource } from '../../source';
import { breathe, drift } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { skeleton } from '../rig/skeleton';
import { bubbleBefore, bubbleBehind } from './bubbles';
import { bug } from './bug';
import { act, effect, scatter } from './compose';
import { GAY, GOLD, glow, goldCoin, goldStar, paper, puff, ring, sparkle } from './lights';
import { energyStar, prize } from './prizes';
import { shining, twinkles } from './shine';
import { helicopter } from './visitors';

const CELL = [174, 120] as const;

/** Dust that spreads over the ground. */
const dust = (count: number, reach: number, seconds: number, size = 0.7) =>
  scatter('dust', puff, { count, reach, from: reach * 0.3, seconds, flat: 0.5, fall: -10, size });

/**
 * The light starts at full strength, unlike the glow in `destroyed` and `appeared`, which fades in
 * from 0. It is gone at 0.5 s, while the stars fly on until 0.8 s, the end of the effect.
 */
const merged = () =>
  effect(CELL, 0.8, [
    act('ring', ring, { tint: 'fff0a0' }, { size: '0:0.2 0.45:1.25', fade: '0:1 0.45:0' }),
    dust(8, 84, 0.6),
    // Hides the disappearing units from the first moment.
    act('light', glow, { at: [0, -30], tint: 'fff3b0' }, { size: '0:1.6 0.12:2.1 0.5:1.4', fade: '0:1 0.16:1 0.5:0' }),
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

/**
 * The sparks start late, so their time has to be added up: 0.1 + 0.65 = 0.75 s, just inside the
 * 0.8 s of the effect.
 */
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

/** Marks a cell where a unit can be dropped. It is white, because the game tints it. */
function hint(): Figure {
  // A diamond around the origin, 152 wide and 88 high before its outline is added. The brackets
  // sit just outside its corners, so their positions have to follow if it changes size.
  const cell = 'M0 -44L76 0L0 44L-76 0Z';
  // Returns a drawing function for the given path. The path is drawn twice: a wider, translucent
  // dark line two units lower, then the white line on top, which keeps the bracket visible on
  // light ground.
  const bracket = (path: string) => () =>
    `<path d="${path}" fill="none" stroke="#2c4a1a" stroke-opacity=".3" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" transform="translate(0 2)"/>` +
    `<path d="${path}" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`;
  // Two shapes serve four sides: this one points right and the next one down. The opposite sides
  // reuse them with a size of -1 on one axis, which mirrors the drawing.
  const across = bracket('M-20 -11L0 0L-20 11');
  const along = bracket('M-19 -11L0 0L19 -11');
  // The brackets drift away from the centre. In `at` y grows downwards but in `move` upwards, so
  // the lower bracket at y 47 needs -3 to move outwards. The fade of the ground starts and ends at
  // 0.2 to let the loop close.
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

/**
 * The effect around the result of a good merge. Its middle is empty after the first flash, so that the new units are
 * visible.
 */
const bonus = () =>
  effect([260, 260], 1.3, [
    act('light', glow, { tint: 'fff0a0' }, { size: '0:0.4 0.28:2.6', fade: '0:0.9 0.28:0' }),
    act('ring', ring, { tint: 'fff0a0' }, { size: '0:1.1 0.7:2.3', fade: '0:1 0.25:1 0.7:0' }),
    act('echo', ring, { tint: 'ffc93c' }, { size: '0:1 0.2:1.1 0.95:2', fade: '0:0 0.2:0 0.3:0.9 0.95:0' }),
    scatter('star', goldStar, { count: 8, reach: 150, from: 70, seconds: 1.2, fall: 30, spin: 200, size: 0.85 }),
    scatter('spark', sparkle, {
      count: 8,
      reach: 165,
      from: 80,
      start: 0.15,
      seconds: 1,
      spin: 90,
      tints: GAY,
    }),
  ]);

/** Light behind a unit that needs attention. */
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
      // Delays of 0, 0.04, 0.08 and 0.12 s, repeated for the second four puffs, keep the cloud
      // from swelling as one block. The largest delay gives the keys 0.42 and 1.07 s, which still
      // lie before the fixed keys at 0.6 and 1.3 s; a larger step could put them out of order.
      const late = (index % 4) * 0.04;
      // Each puff starts halfway to the centre, rests in its place from 0.4 to 0.7 s and then
      // drifts outwards while it shrinks. The puff at (-62, 34) starts with an offset of (31, 17),
      // because y is reversed in `move`, grows to 1.9 * 1.1 = 2.09 and ends with an offset of
      // about (-43, 6).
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

/**
 * Most entries pass the function that builds the figure. The star and the coin share `prize`,
 * which needs a drawing as its argument, so their calls are wrapped in functions.
 */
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
    // Strong colours for light windows. The beams exceed the declared size.
    skeleton('prize_shining_json', () => ({ ...shining(310, 'ffc23a'), width: 200, height: 200 })),
    skeleton('battle_star', () => prize(goldStar)),
    skeleton('battle_coin', () => prize(goldCoin)),
    skeleton('specialoffer_helicopter_json', helicopter),
  ],
};
