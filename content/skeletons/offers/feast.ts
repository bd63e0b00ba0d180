/*
 * Draws the figures of a feast as SVG strings around (0, 0): a bug that hovers with a sign, and a
 * board with torches, a crown and twinkles. The bug's wings and sign hang on its body part, so the
 * body's drift and turn are given once. The board is joined from acts, each of which pairs a
 * picture with its tracks; the joined parts and moves then go into one figure with a single 3
 * second movement.
 */
import { darken, lighten } from '../../draw/colors';
import { emoji } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { act, together } from '../effects/compose';
import { GOLD } from '../effects/lights';
import { twinkles } from '../effects/shine';
import { ball, form, stroke } from '../people/shapes';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** A bug that offers energy or coins beside a feast's table. The large ones have two animations. */
export function trader(color: string, sign: Draw, size: number, second: boolean): Figure {
  // Later shapes paint over earlier ones, so the darker left half and the head follow the round
  // body. Both pupils sit 2 right and 2 down, so the eyes look the same way instead of being
  // mirrored.
  const body: Draw = () =>
    ball(0, 0, 74, 66, color) +
    form('M-2 -64Q-66 -58 -72 6Q-40 40 -2 56Z', darken(color, 0.12), 0.1) +
    ball(0, -66, 40, 32, '#4b3a52') +
    [-16, 16]
      .map(
        (x) => `<circle cx="${x}" cy="-70" r="12" fill="#fff"/><circle cx="${x + 2}" cy="-68" r="6" fill="#1d1024"/>`,
      )
      .join('') +
    stroke('M-12 -94Q-20 -118 -36 -120M12 -94Q20 -118 36 -120', '#4b3a52', 6) +
    stroke('M-12 -52Q0 -44 12 -52', '#fff', 5);
  // The root lies at (0, 0), so a beat that scales the wing leaves its root in place on the body.
  // The left wing reuses this picture with a size of [-1, 1].
  const wing: Draw = () =>
    `<path d="M0 0Q40 -84 112 -66Q132 -14 0 12Z" fill="#f4fbff" fill-opacity=".85" stroke="${lighten(color, 0.5)}" stroke-width="4"/>`;
  // The sideways drift is 0.4 of the reach: a reach of 10 gives 4, and 22 gives 8.8. Both wings
  // get the same rounds, so they beat in step.
  const flying = (rounds: number, reach: number) =>
    movement(2, {
      bug: { move: drift(reach * 0.4, reach), turn: wave(5, { late: 0.2 }) },
      wingLeft: { size: breathe(0.4, { rounds }) },
      wingRight: { size: breathe(0.4, { rounds }) },
      sign: { size: breathe(0.08, { rounds: 2, late: 0.2 }) },
    });
  // When second is false, the spread adds no key and the figure has no animation2.
  return {
    width: 260 * size,
    height: 240 * size,
    scale: size,
    parts: [
      { name: 'wingLeft', on: 'bug', at: [-24, -24], size: [-1, 1], draw: wing },
      { name: 'wingRight', on: 'bug', at: [24, -24], draw: wing },
      { name: 'bug', at: [0, 20], draw: body },
      { name: 'sign', on: 'bug', at: [0, 34], draw: sign, size: 1.5, detail: 1.5 },
    ],
    movements: { animation: flying(10, 10), ...(second && { animation2: flying(16, 22) }) },
  };
}

/** A torch at a corner of the board, for a fire at its upper end. */
const torch = (x: number) =>
  `<path d="M${x - 30} -528H${x + 30}L${x + 14} -400H${x - 14}Z" fill="${vertical('#a8693a', '#6b4030')}" stroke="${palette.line}" stroke-width="5" stroke-linejoin="round"/>` +
  `<rect x="${x - 36}" y="-540" width="72" height="24" rx="10" fill="${vertical(...palette.gold)}" stroke="${palette.goldEdge}" stroke-width="4"/>`;

/** The board behind the table of a feast. */
export const feastBoard = (): Figure => {
  // The torches come first because the board has to cover their lower ends, which reach y -400
  // while the board starts at -490.
  const board: Draw = () =>
    [-400, 400].map(torch).join('') +
    `<rect x="-450" y="-490" width="900" height="980" rx="70" fill="${palette.line}"/>` +
    `<rect x="-442" y="-486" width="884" height="956" rx="64" fill="${vertical('#e8b06a', '#b97438')}"/>` +
    `<rect x="-402" y="-262" width="804" height="704" rx="40" fill="${vertical(...palette.panel)}"/>` +
    `<rect x="-340" y="-450" width="680" height="124" rx="44" fill="${palette.ribbonEdge}"/><rect x="-340" y="-454" width="680" height="116" rx="42" fill="${vertical(...palette.ribbon)}"/>`;
  const crown = act(
    'crown',
    () => emoji('crown', { x: 0, y: 56, size: 150 }),
    { at: [0, -526] },
    { turn: wave(4), size: breathe(0.04) },
  );
  const torches = together(
    [-400, 400].map((x, index) =>
      act(
        `fire${index}`,
        () => emoji('fire', { x: 0, y: 10, size: 110 }),
        { at: [x, -532] },
        { size: breathe(0.12, { rounds: 3, late: index / 2 }), turn: wave(4, { rounds: 2, late: index / 2 }) },
      ),
    ),
  );
  // The 3 matches the length of the movement in the returned figure; change both together.
  const lights = twinkles('-390,440 400,-260 -410,-190 380,450', 3, GOLD, 1.8);
  const acts = together([torches, act('board', board, { detail: 0.6 }, {}), crown, lights]);
  return { width: 900, height: 1080, parts: acts.parts, movements: { animation: movement(3, acts.moves) } };
};
