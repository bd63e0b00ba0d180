/*
 * Builds the figures for paid and limited events: tickets, the spirit of a lamp and the lamp
 * itself, an energy picture, the lottery with its crates and axe, and the board and bugs of a
 * feast. Simple figures are written out as parts and movements, while richer ones are put together
 * from `act` and `together`, which keep a part and its moves side by side until both are merged
 * into the figure. Functions with parameters serve several skeletons, for example `ticket`,
 * `spirit` and `trader`. Some movements continue one another, as with the crate and the axe, so
 * the end of one has to agree with the start of the next.
 */
import { darken, lighten } from '../draw/colors';
import { emoji } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import type { BundleSource } from '../source';
import { act, together } from './effects/compose';
import { bolt, GOLD, glow, goldCoin, goldStar, puff, sparkle } from './effects/lights';
import { shining, twinkles } from './effects/shine';
import { gestures, withParts } from './people/gestures';
import { type Person, person } from './people/person';
import { ball, form, stroke } from './people/shapes';
import { breathe, drift, wave } from './rig/courses';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** A golden or a silver ticket that glints. */
function ticket(sign: Draw): Figure {
  // Returns a drawing for a pair of colours, so that gold and silver tickets share one shape.
  const paper =
    ([light, dark]: Shade, edge: string): Draw =>
    () => {
      // The arcs of radius 14 cut a notch into the middle of both short sides. The same outline is
      // drawn twice, first in the edge colour and 4 lower, which gives the paper its thickness.
      const outline = 'M-74 -44H74V-14A14 14 0 0 0 74 14V44H-74V14A14 14 0 0 0 -74 -14Z';
      return (
        `<path d="${outline}" fill="${edge}" stroke="${edge}" stroke-width="9" stroke-linejoin="round" transform="translate(0 4)"/>` +
        `<path d="${outline}" fill="${vertical(light, dark)}" stroke="${vertical(light, dark)}" stroke-width="6" stroke-linejoin="round"/>` +
        `<path d="M-44 -36V36M44 -36V36" stroke="${edge}" stroke-width="4" stroke-dasharray="7 8" stroke-linecap="round"/>` +
        `<path d="M-64 -34H40" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".5"/>`
      );
    };
  // Shared by both movements, which take the size and the glint from here and put a wave in as the
  // ticket's turn. The glint is visible between 0.7 and 1.5 seconds, and its size is 0 at both
  // ends, so the loop closes without a jump.
  const shake = {
    ticket: { turn: '0:-8 0.6:-3 1.2:-10 1.8:-6 2.6:-8', size: '0:1 1.2:1.05 2.6:1' },
    glint: { size: '0:0 0.7:0 1:1.4 1.5:0 2.6:0', turn: '0:0/ 2.6:200' },
  };
  // The two movements differ in the look they show: `animation2` picks the silver one, `free`. The
  // sign hangs on the ticket and therefore rocks with it under either look.
  return {
    width: 180,
    height: 130,
    parts: [
      {
        name: 'ticket',
        at: [0, 0],
        turn: -8,
        draw: paper(palette.gold, palette.goldEdge),
        looks: { free: paper(['#f4f8ff', '#b9c6dc'], '#7685a4') },
      },
      { name: 'sign', on: 'ticket', at: [0, 0], draw: sign },
      { name: 'glint', at: [52, -34], draw: sparkle },
    ],
    movements: {
      animation: movement(2.6, { ...shake, ticket: { ...shake.ticket, turn: wave(5), show: '0:open' } }),
      animation2: movement(2.6, { ...shake, ticket: { ...shake.ticket, turn: wave(5), show: '0:free' } }),
    },
  };
}

const BLUE = '#5a8df5';

/** The spirit of the lamp: a cloud instead of legs, and always in a good mood. */
const jinn: Person = {
  skin: '#6fb4ff',
  hair: '#26325a',
  iris: '#ffb43c',
  sleeve: '#6fb4ff',
  legless: true,
  // The cloud narrows from the shoulders at y -186 to a curled tip around y 18. The two purple
  // shapes are mirrored edges of a waistcoat, and the yellow band covers the place where they end.
  body: () =>
    form(
      'M-58 -186Q-70 -120 -62 -84Q-30 -40 -44 -10Q-52 14 -20 18Q26 20 30 -14Q34 -44 62 -84Q70 -120 58 -186Q0 -200 -58 -186',
      BLUE,
    ) +
    form('M-58 -186Q-40 -140 -56 -92L-64 -96Q-72 -130 -58 -186', '#8a54e0') +
    form('M58 -186Q44 -140 56 -92L64 -96Q72 -130 58 -186', '#8a54e0') +
    form('M-66 -104Q0 -84 66 -104L60 -80Q0 -62 -60 -80', '#ffc93c', 0.24),
  // Carries a tuft of hair, the golden ring around it, and a golden ball beside the head on one
  // side.
  hat: () =>
    stroke('M4 -326Q2 -380 -38 -388', '#26325a', 22) +
    ball(4, -328, 22, 14, '#ffc93c') +
    ball(-92, -226, 11, 13, '#ffc93c'),
  beard: () => form('M0 -176Q10 -150 2 -128Q30 -140 34 -176Q16 -168 0 -176', '#26325a', 0.1),
  held: { draw: () => `<g transform="translate(0 -24)">${bolt()}</g>`, turn: 10 },
};

/**
 * The argument maps the name of a movement to the gesture it plays: `{ special_offer: 'talk' }`
 * gives one movement, `special_offer`, with the gesture `talk`. Two bundles get the same spirit
 * this way under their own movement names.
 */
function spirit(movements: { [name: string]: 'talk' | 'idle' }): Figure {
  // Lowers the detail of the parts in proportion: a part without a value gets 0.7, a part with 2
  // gets 1.4.
  const parts = person(jinn).map((part) => ({ ...part, detail: (part.detail ?? 1) * 0.7 }));
  const floating = { move: drift(0, 9) };
  // The shadow is left out because the spirit has no legs and floats.
  return {
    width: 700,
    height: 820,
    origin: [0.5, 0.04],
    scale: 1.9,
    mix: 0.2,
    parts: parts.filter(({ name }) => name !== 'shadow'),
    movements: Object.fromEntries(
      Object.entries(movements).map(([name, gesture]) => {
        // The gesture decides the length of the movement. `floating` is spread last, so its drift
        // replaces a `move` that the gesture has for the body, while the body's other courses are
        // kept.
        const { seconds, parts: moves } = withParts(parts, gestures[gesture]);
        return [name, movement(seconds, { ...moves, body: { ...moves.body, ...floating } })];
      }),
    ),
  };
}

/** A golden lamp with a long spout, out of which something glows. */
const magicLamp: Draw = () => {
  const gold = '#ffc02e';
  // Painted from back to front: handle, spout, foot, belly, lid and knob, then the ornaments. The
  // handle is a stroke of 34 in a darker gold under one of 22, which leaves a dark rim. The outer
  // gems sit at y 11.9 and the middle one at 22, so that the row follows the curve of the orange
  // band.
  return (
    stroke('M-120 -60Q-236 -128 -230 -30Q-216 46 -110 34', darken(gold, 0.25), 34) +
    stroke('M-120 -64Q-232 -130 -226 -34Q-212 40 -110 30', gold, 22) +
    form('M90 -66Q170 -76 214 -150Q236 -176 268 -170Q262 -60 110 44', gold) +
    form('M-70 96Q-56 128 -96 146H96Q56 128 70 96Q0 84 -70 96', darken(gold, 0.08)) +
    form('M-160 -30Q-150 100 0 104Q150 100 160 -30Q150 -84 0 -88Q-150 -84 -160 -30', gold, 0.26) +
    form('M-92 -78Q-70 -140 0 -146Q70 -140 92 -78Q0 -58 -92 -78', lighten(gold, 0.15)) +
    ball(0, -160, 22, 22, '#ff5468') +
    `<path d="M-152 -6Q0 32 152 -6" fill="none" stroke="#ff8f3c" stroke-width="16"/>` +
    [-84, 0, 84].map((x) => ball(x, 22 - Math.abs(x) * 0.12, 14, 16, '#62c3ff')).join('') +
    stroke('M-118 -42Q-84 -66 -36 -70', '#fff', 13, 0.6)
  );
};

/** A lamp on a cloud of energy, between rays. */
function lamp(): Figure {
  const rays = shining(1150, 'ffe680', 10);
  // Places of the bolts around the lamp. Their order matters for the motion: the index sets how
  // late each one drifts and sways, so they don't move in step.
  const bolts = [
    [-330, -110],
    [320, -150],
    [-240, -320],
    [250, -330],
    [0, -400],
  ] as const;
  // The clouds come first, and the lamp is therefore painted over them and appears to rest on
  // them. The bolts come last, in front of both.
  const items = together([
    ...[
      [-180, 170, 4],
      [180, 170, 4],
      [-70, 196, 4.4],
      [80, 196, 4.2],
      [0, 150, 4.6],
    ].map(([x, y, size], index) =>
      act(
        `cloud${index}`,
        puff,
        { at: [x!, y!], detail: 2, tint: index % 2 ? 'e8dcff' : 'ffffff' },
        {
          // The factor 1.57 is about half of pi, so the sine completes one round in 4 seconds and
          // the value at 4 meets the value at 0. For the first cloud with size 4 this gives 4.16
          // at second 1 and 3.84 at second 3. Adding the index shifts the phase, so the clouds
          // swell at different times.
          size: () =>
            [0, 1, 2, 3, 4].map((time) => ({
              time,
              value: [
                size! * (1 + 0.04 * Math.sin(time * 1.57 + index)),
                size! * (1 + 0.04 * Math.sin(time * 1.57 + index)),
              ] as const,
            })),
        },
      ),
    ),
    act(
      'lamp',
      magicLamp,
      { at: [0, 60], detail: 0.8 },
      { move: drift(0, 10, { rounds: 2 }), turn: wave(2, { rounds: 2, late: 0.2 }) },
    ),
    ...bolts.map((at, index) =>
      act(
        `bolt${index}`,
        bolt,
        { at, detail: 2, size: 2.4 },
        { move: drift(0, 18, { rounds: 2, late: index / 5 }), turn: wave(10, { rounds: 2, late: index / 4 }) },
      ),
    ),
  ]);
  // The wheel belongs to the parts of the rays and not to `items`, so its turn is added here. It
  // ends at 45 degrees; when the movement repeats, the jump back to 0 stays hidden as long as the
  // wheel looks the same after that turn.
  return {
    width: 1100,
    height: 1000,
    parts: [...rays.parts, ...items.parts],
    movements: { animation: movement(4, { ...items.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
}

/**
 * A big bolt surrounded by four small ones. The big one pulses in place, while the small ones
 * drift and sway with delays taken from their index.
 */
const energy = (): Figure => {
  const rays = shining(760, 'ffe680', 10);
  const items = together([
    act(
      'bolt',
      bolt,
      { detail: 4, size: 6 },
      { size: breathe(0.05, { rounds: 2 }), turn: wave(3, { rounds: 2, late: 0.2 }) },
    ),
    ...[
      [-230, 40, 2.4],
      [230, 30, 2.4],
      [-150, -140, 1.8],
      [160, -150, 1.8],
    ].map(([x, y, size], index) =>
      act(
        `small${index}`,
        bolt,
        { at: [x!, y!], detail: 2, size: size! },
        { move: drift(0, 14, { rounds: 2, late: index / 4 }), turn: wave(12, { rounds: 2, late: index / 3 }) },
      ),
    ),
  ]);
  // As with the lamp, the wheel has to be given its turn separately, and its 4 seconds must match
  // the length that the bolts' moves are made for.
  return {
    width: 700,
    height: 520,
    parts: [...rays.parts, ...items.parts],
    movements: { animation: movement(4, { ...items.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
};

/** The board on which the lottery's crates stand. */
function lottery(): Figure {
  // The dark plate reaches 4 above the frame but 24 below it, which reads as the thick lower edge
  // of the board.
  const board: Draw = () =>
    `<rect x="-470" y="-400" width="940" height="820" rx="64" fill="${palette.line}"/>` +
    `<rect x="-462" y="-396" width="924" height="792" rx="58" fill="${vertical(...palette.frame)}"/>` +
    `<rect x="-434" y="-368" width="868" height="736" rx="40" fill="${vertical('#8a54e0', '#5d2fa8')}"/>` +
    `<circle cy="20" r="340" fill="${radial([
      { color: '#d9b0ff', opacity: 0.55 },
      { color: '#d9b0ff', opacity: 0 },
    ])}"/>`;
  // Two columns of nine bulbs along the sides of the frame.
  const bulbs = Array.from({ length: 18 }, (_, index) => {
    // Indices 0 to 8 go to the left and 9 to 17 to the right, both from y -330 down to 326. Index
    // 9 starts again at the top because 9 is subtracted first.
    const [x, y] = index < 9 ? [-448, -330 + index * 82] : [448, -330 + (index - 9) * 82];
    // Odd and even bulbs blink in opposite phases, over the same 1.2 seconds as the movement.
    // Bulbs that face each other are 9 apart, so one is odd and the other even, and they alternate
    // as well.
    return act(
      `bulb${index}`,
      glow,
      { at: [x, y], tint: index % 2 ? 'fff0a0' : 'ffd0f0', size: 0.5 },
      { fade: index % 2 ? '0:1 0.6:0.25 1.2:1' : '0:0.25 0.6:1 1.2:0.25' },
    );
  });
  // The board has no moves of its own, hence the empty object. It must stay first, or it would
  // cover the bulbs.
  const acts = together([act('board', board, { detail: 0.7 }, {}), ...bulbs]);
  return { width: 960, height: 830, parts: acts.parts, movements: { animation: movement(1.2, acts.moves) } };
}

/** One of the nine crates. */
function crate(): Figure {
  const box: Draw = () =>
    `<rect x="-62" y="-52" width="124" height="114" rx="14" fill="#7a4a2b"/><rect x="-60" y="-54" width="120" height="108" rx="13" fill="${vertical('#f2b96a', '#c98345')}"/>` +
    '<path d="M-46 -40L46 40M46 -40L-46 40" stroke="#a8693a" stroke-width="15" stroke-linecap="round"/>' +
    `<rect x="-60" y="-54" width="120" height="22" rx="10" fill="${vertical('#ffd9a0', '#e0a058')}"/><rect x="-60" y="34" width="120" height="20" rx="10" fill="${vertical('#e0a058', '#b97438')}"/>`;
  // What is left after the blow of the axe: a jagged rim above a dark base.
  const open: Draw = () =>
    `<ellipse cy="44" rx="62" ry="18" fill="#7a4a2b"/><path d="M-60 42L-52 8L-30 22L-10 2L14 20L36 4L60 42Q0 62 -60 42Z" fill="${vertical('#f2b96a', '#c98345')}"/>`;
  const lock: Draw = () => emoji('locked', { x: 0, y: 34, size: 62 });
  // Splinters that fly off in `crash`. They stay invisible until then and have vanished again at
  // its end.
  const planks = [-1, 1].map((side) => ({
    name: side < 0 ? 'plankLeft' : 'plankRight',
    at: [0, 0] as const,
    opacity: 0,
    draw: () => `<rect x="-34" y="-8" width="68" height="16" rx="6" fill="${vertical('#f2c78a', '#b97a48')}"/>`,
  }));
  // Hides a part for a whole movement. Movements that can follow another one use it to clear away
  // what that one may have shown.
  const away = { fade: '0:0' };
  // The movements form two chains. `close` ends with size 0.94 and the tint b8a8c8, where
  // `idle_closed` begins. `crash` ends with the light at 0.8, where `idle_crashed` begins. Change
  // these values in pairs, or the crate will jump between the movements.
  return {
    width: 150,
    height: 150,
    parts: [
      { name: 'light', at: [0, 10], draw: glow, tint: 'fff0a0', size: 1.3, opacity: 0 },
      {
        name: 'crate',
        at: [0, 60],
        size: 1,
        // The crate is placed 60 lower and drawn 60 higher, which leaves the picture where it was
        // but moves its pivot to the bottom. When it is squashed to 1.05 by 0.94, it stays on the
        // ground instead of shrinking towards its middle.
        draw: () => `<g transform="translate(0 -60)">${box()}</g>`,
        looks: {
          open: () => `<g transform="translate(0 -60)">${box()}</g>`,
          // The names cross here: the look `open` shows the whole `box`, while the drawing `open`
          // belongs to the look `broken`. Movements choose by the name of the look.
          broken: () => `<g transform="translate(0 -60)">${open()}</g>`,
        },
      },
      { name: 'lock', at: [0, 4], opacity: 0, draw: lock },
      ...planks,
    ],
    movements: {
      idle: movement(3, {
        crate: {
          size: '0:1,1 1.8:1,1 2:1.05,0.94 2.2:0.97,1.05 2.4:1,1 3:1,1',
          turn: '0:0 2:0 2.1:-3 2.25:3 2.4:0 3:0',
          show: '0:open',
        },
        light: away,
        lock: away,
        plankLeft: away,
        plankRight: away,
      }),
      close: movement(0.5, {
        crate: { size: '0:1 0.2:0.9 0.5:0.94', tint: '0:ffffff 0.2:b8a8c8', show: '0:open' },
        lock: { fade: '0:0 0.15:1', size: '0:0 0.3:1.2 0.5:1' },
      }),
      idle_closed: movement(2, {
        crate: { size: '0:0.94', tint: '0:b8a8c8', show: '0:open' },
        lock: { fade: '0:1', turn: wave(3) },
      }),
      crash: movement(0.6, {
        crate: { size: '0:1,1 0.06:1.15,0.8 0.2:0.95,1.1 0.35:1,1 0.6:1,1', show: '0:broken' },
        light: { fade: '0:0 0.08:1 0.6:0.8', size: '0:0.4 0.2:1.3 0.6:1' },
        plankLeft: { fade: '0:1 0.35:1 0.6:0', move: '0:0,20 0.25:-80,90 0.6:-130,-40', turn: '0:0 0.6:320' },
        plankRight: { fade: '0:1 0.35:1 0.6:0', move: '0:0,20 0.25:80,90 0.6:130,-40', turn: '0:0 0.6:-320' },
        lock: away,
      }),
      idle_crashed: movement(2, {
        crate: { show: '0:broken' },
        light: { fade: '0:0.8 1:0.5 2:0.8', size: breathe(0.08) },
        lock: away,
        plankLeft: away,
        plankRight: away,
      }),
    },
  };
}

/**
 * The seller's axe, which opens the crate that the player has chosen. The window moves it so that its place ends
 * 709 to the right of the crate and 465 below: so it is drawn that far to the left of its place, and above.
 */
const axe = (): Figure => {
  const size = 300;
  // With a size of 300 the origin becomes about (-1.86, 2.05), far outside the picture. The
  // movements are meant to run in sequence: `axe_emergence` ends upright at size 1, where
  // `axe_crash1` begins, and `axe_crash1` ends at -42 degrees and size 1.12, where `axe_crash2`
  // takes over to strike and vanish.
  return {
    width: size,
    height: size,
    origin: [0.5 - 709 / size, 0.5 + 465 / size],
    parts: [{ name: 'axe', at: [190, 10], draw: () => emoji('axe', { x: -92, y: 30, size: 250 }) }],
    movements: {
      axe_emergence: movement(0.6, { axe: { size: '0:0 0.3:1.15 0.45:0.96 0.6:1', turn: '0:-100 0.35:6 0.6:0' } }),
      axe_idle: movement(2.4, { axe: { turn: wave(5), move: drift(0, 8, { late: 0.2 }) } }),
      axe_crash1: movement(0.5, { axe: { turn: '0:0 0.3:-48 0.5:-42', size: '0:1 0.3:1.12 0.5:1.12' } }),
      axe_crash2: movement(0.9, {
        axe: { turn: '0:-42 0.42:-58 0.57:50 0.66:38 0.9:38', size: '0:1.12 0.57:1 0.72:1 0.9:0' },
      }),
    },
  };
};

/** A bug that trades energy or coins at the edge of a feast. The large ones have two ways to call. */
function trader(color: string, sign: Draw, size: number, second: boolean): Figure {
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
  // Drawn to the right from its root at (0, 0), so that a change of size beats it around the place
  // where it joins the body. The left wing is the same drawing mirrored by a width of -1.
  const wing: Draw = () =>
    `<path d="M0 0Q40 -84 112 -66Q132 -14 0 12Z" fill="#f4fbff" fill-opacity=".85" stroke="${lighten(color, 0.5)}" stroke-width="4"/>`;
  // `rounds` counts the beats of the wings in 2 seconds, and `reach` is the height of the flight.
  // The sideways drift is 0.4 of it: a reach of 10 gives 4, and 22 gives 8.8.
  const flying = (rounds: number, reach: number) =>
    movement(2, {
      bug: { move: drift(reach * 0.4, reach), turn: wave(5, { late: 0.2 }) },
      wingLeft: { size: breathe(0.4, { rounds }) },
      wingRight: { size: breathe(0.4, { rounds }) },
      sign: { size: breathe(0.08, { rounds: 2, late: 0.2 }) },
    });
  // The frame grows with the bug: at 0.6 it measures 156 by 144. The wings come before the body in
  // the list and so lie behind it, and they hang on it together with the sign, so moving `bug`
  // carries the whole figure. Spreading `false` adds nothing, which leaves smaller bugs without
  // `animation2`.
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

/** The board of a feast, on which its table hangs. */
const feastBoard = (): Figure => {
  const board: Draw = () =>
    `<path d="M-330 -560V-470M330 -560V-470" stroke="#a8693a" stroke-width="26" stroke-linecap="round"/>` +
    `<rect x="-560" y="-490" width="1120" height="980" rx="70" fill="${palette.line}"/>` +
    `<rect x="-552" y="-486" width="1104" height="956" rx="64" fill="${vertical('#e8b06a', '#b97438')}"/>` +
    `<rect x="-510" y="-300" width="1020" height="730" rx="40" fill="${vertical(...palette.panel)}"/>` +
    `<rect x="-400" y="-450" width="800" height="124" rx="44" fill="${palette.ribbonEdge}"/><rect x="-400" y="-454" width="800" height="116" rx="42" fill="${vertical(...palette.ribbon)}"/>`;
  const crown = act(
    'crown',
    () => emoji('crown', { x: 0, y: 70, size: 190 }),
    { at: [0, -540] },
    { turn: wave(4), size: breathe(0.04) },
  );
  // The second fire runs half a delay behind the first, so the two don't flicker alike.
  const torches = together(
    [-500, 500].map((x, index) =>
      act(
        `fire${index}`,
        () => emoji('fire', { x: 0, y: 10, size: 130 }),
        { at: [x, -470] },
        { size: breathe(0.12, { rounds: 3, late: index / 2 }), turn: wave(4, { rounds: 2, late: index / 2 }) },
      ),
    ),
  );
  const lights = twinkles('-440,340 450,-240 -470,-190 430,380', 3, GOLD, 1.8);
  // The order is the order of painting: the fires burn behind the upper edge of the board, while
  // the crown and the glitter lie in front of it.
  const acts = together([torches, act('board', board, { detail: 0.6 }, {}), crown, lights]);
  return { width: 1120, height: 1080, parts: acts.parts, movements: { animation: movement(3, acts.moves) } };
};

const [ENERGY, COINS] = ['#ff9a3c', '#5ab85a'];
/**
 * Gives three skeletons for a name, such as `energy_bug_small`. They share the drawing and differ
 * in scale; the big one has the second, livelier movement.
 */
const bugs = (name: string, color: string, sign: Draw) => [
  skeleton(`${name}_bug_small`, () => trader(color, sign, 0.6, false)),
  skeleton(`${name}_bug_medium`, () => trader(color, sign, 0.8, false)),
  skeleton(`${name}_bug_big`, () => trader(color, sign, 1, true)),
];

/** Lotteries, passes, feasts and offers. */
export const offers: BundleSource[] = [
  {
    bundle: 'battle_pass',
    skeletons: [
      skeleton('ticket_json', () => ticket(goldStar)),
      skeleton('purchase_ticket_json', () => ticket(goldCoin)),
    ],
  },
  {
    bundle: 'energylotterywindow',
    skeletons: [
      skeleton('energy_lottery_json', lottery),
      skeleton('energy_lottery_icon_json', crate),
      skeleton('energy_lottery_axe_json', axe),
    ],
  },
  {
    bundle: 'specialenergyofferwindow',
    skeletons: [skeleton('jinn_lamp_json', lamp), skeleton('jinn_json', () => spirit({ special_offer: 'talk' }))],
  },
  {
    bundle: 'slave_missions',
    skeletons: [skeleton('jinn_json', () => spirit({ idle: 'idle' })), skeleton('energy_animation', energy)],
  },
  {
    bundle: 'energy_feast',
    skeletons: [
      skeleton('feast_mission_board', feastBoard),
      ...bugs('energy', ENERGY, bolt),
      ...bugs('coins', COINS, goldCoin),
    ],
  },
];
