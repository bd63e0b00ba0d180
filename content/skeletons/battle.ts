/*
 * Builds the animated figures of a battle: the clash before it, the banner after a victory and the
 * flash of a hit. Each figure is a list of acts, in which a drawing, its resting place and its
 * timed tracks stand together. For the two large scenes `together` splits them into parts and
 * moves, which go into the figure with one common length, while the hit passes its list straight
 * to `effect`. The tracks are tuned to one another by their times in seconds, so moving one key
 * usually means moving the matching keys of other acts.
 */
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource } from '../source';
import { act, effect, scatter, together } from './effects/compose';
import { GAY, GOLD, glow, goldStar, paper, ring, sparkle } from './effects/lights';
import { shining } from './effects/shine';
import { shield, sword } from './people/tools';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Two blades meet over a shield before the fight begins. It lasts as long as the scene takes to come closer. */
function versus(): Figure {
  // Both swords use the same drawing, so they differ only in their tracks.
  const blade = sword('#e6f0ff', '#ffc93c');
  // The scene turns on the moment when the blades meet: both reach their place at 0.62, the light
  // is at its brightest at 0.66, the sparks start at 0.6 and the shield grows from 0.58 on. The
  // right sword has the track of the left one with the signs of x and of the turn reversed, so a
  // change to one has to be mirrored in the other.
  const acts = together([
    act(
      'light',
      glow,
      { tint: 'fff0a0', detail: 0.5 },
      { size: '0:0 0.5:0 0.66:8 1.3:5 2.3:5 2.4:0', fade: '0:0 0.55:0 0.66:1 1.2:0.6 2.2:0.6 2.4:0' },
    ),
    act(
      'left',
      blade,
      { at: [0, 30], detail: 2.4 },
      {
        move: '0:-1200,260 0.5:60,0 0.62:0,0 2.1:0,0 2.4:-900,-200',
        turn: '0:120 0.5:-52 0.64:-44 2.1:-44 2.4:60',
        size: '0:3 2.4:3',
      },
    ),
    act(
      'right',
      blade,
      { at: [0, 30], detail: 2.4 },
      {
        move: '0:1200,260 0.5:-60,0 0.62:0,0 2.1:0,0 2.4:900,-200',
        turn: '0:-120 0.5:52 0.64:44 2.1:44 2.4:-60',
        size: '0:3 2.4:3',
      },
    ),
    act(
      'shield',
      shield('#e0455e', '#ffe27a'),
      { at: [0, 0], detail: 2.6 },
      { size: '0:0 0.58:0 0.8:3.9 0.95:3.2 2.1:3.3 2.2:3.6 2.4:0', turn: '0:-40 0.58:-40 0.85:4 1:0 2.4:0' },
    ),
    scatter('spark', sparkle, {
      count: 12,
      reach: 520,
      from: 60,
      start: 0.6,
      seconds: 0.9,
      spin: 160,
      size: 2.4,
      tints: GOLD,
    }),
  ]);
  // The length of 2.4 is the last key of the light, the swords and the shield. By then light and
  // shield have shrunk to nothing, and the swords, which keep their size, have moved 900 to the
  // side, well past half the width of 450.
  return { width: 900, height: 700, parts: acts.parts, movements: { animation: movement(2.4, acts.moves) } };
}

/** The banner of a won battle. The word is written over it. */
function victory(): Figure {
  // Only the parts of the rays are used from here. Their movements are written at the end of this
  // function, so that they close together with the banner.
  const rays = shining(1100, 'ffe680', 8);
  // Three layers from back to front: the dark tails, the edge and the coloured face. The lower
  // border of the face is 10 units above that of the edge, which leaves a rim there and gives the
  // ribbon its thickness. The light line on top follows the upper curve.
  const banner: Draw = () =>
    `<path d="M-440 -40L-350 -40V86L-440 86L-404 24Z M440 -40L350 -40V86L440 86L404 24Z" fill="#9c1f37"/>` +
    `<path d="M-372 -76Q0 -110 372 -76V64Q0 30 -372 64Z" fill="${palette.ribbonEdge}" stroke="${palette.ribbonEdge}" stroke-width="12" stroke-linejoin="round"/>` +
    `<path d="M-372 -78Q0 -112 372 -78V54Q0 20 -372 54Z" fill="${vertical(...palette.ribbon)}"/>` +
    '<path d="M-350 -58Q0 -92 350 -58" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".4"/>';
  // Common ending of the banner and the wheel: full size until 2.45, gone at 2.61. It goes at the
  // end of a track, because its keys are later than the others. Acts that rest at another size
  // write out the same two times themselves.
  const end = '2.45:1 2.61:0';
  // Swords and banner open almost together, and then the stars pop up 0.12 seconds apart. Star 1,
  // for example, starts at 0.62, overshoots at 0.80 and settles at 0.94. It is the middle one, so
  // it sits higher and rests at size 3 instead of 2.4. The banner also grows a little too far, to
  // 1.1, and swings back before it rests.
  const acts = together([
    act(
      'swordLeft',
      sword(),
      { at: [-40, -60], detail: 2 },
      { size: `0:0 0.2:0 0.45:3 0.6:2.6 2.45:2.6 2.61:0`, turn: '0:0 0.3:0 0.6:34 2.61:34' },
    ),
    act(
      'swordRight',
      sword(),
      { at: [40, -60], detail: 2 },
      { size: `0:0 0.2:0 0.45:3 0.6:2.6 2.45:2.6 2.61:0`, turn: '0:0 0.3:0 0.6:-34 2.61:-34' },
    ),
    act('banner', banner, {}, { size: `0:0,0.4 0.2:0,0.4 0.46:1.1,1.05 0.6:0.97,1 0.72:1,1 ${end}` }),
    ...[-150, 0, 150].map((x, index) =>
      act(
        `star${index}`,
        goldStar,
        { at: [x, index === 1 ? -168 : -140], detail: 2 },
        {
          size: `0:0 ${0.5 + index * 0.12}:0 ${0.68 + index * 0.12}:${index === 1 ? 4 : 3.2} ${0.82 + index * 0.12}:${index === 1 ? 3 : 2.4} 2.45:${index === 1 ? 3 : 2.4} 2.61:0`,
        },
      ),
    ),
    scatter('paper', paper, {
      count: 14,
      reach: 620,
      from: 60,
      start: 0.4,
      seconds: 1.8,
      fall: 300,
      spin: 900,
      size: 2.8,
      detail: 2,
      tints: GAY,
      between: [10, 170],
    }),
  ]);
  // The moves of the acts are joined with those of `wheel` and `light`, names that none of the
  // acts here uses. An act with one of these names would lose its own track, because the later key
  // wins in the spread.
  return {
    width: 940,
    height: 560,
    parts: [...rays.parts, ...acts.parts],
    movements: {
      animation: movement(2.61, {
        ...acts.moves,
        wheel: { turn: '0:0/ 2.61:110', size: `0:0 0.4:1 ${end}` },
        light: { size: '0:0 0.4:1.1 2.45:1 2.61:0' },
      }),
    },
  };
}

/**
 * The pieces end one after another within the half second: the ring has faded at 0.35, the flash
 * at 0.4, and the sparks run for 0.45. Nothing is left to vanish suddenly when the effect stops.
 */
const hit = () =>
  effect([160, 160], 0.5, [
    act('ring', ring, { tint: 'ffffff', size: [1, 1.7] }, { size: '0:0.2 0.3:0.9', fade: '0:1 0.35:0' }),
    act('flash', glow, { tint: 'fff3b0' }, { size: '0:0.6 0.08:1.7 0.35:1', fade: '0:1 0.1:1 0.4:0' }),
    scatter('spark', sparkle, {
      count: 7,
      reach: 90,
      from: 14,
      seconds: 0.45,
      spin: 90,
      size: 1.1,
      tints: ['ffffff', 'ffe27a', 'ff9a5c'],
    }),
  ]);

export const battle: BundleSource = {
  bundle: 'battle',
  skeletons: [skeleton('versus_json', versus), skeleton('victory_json', victory), skeleton('hit_json', hit)],
};
