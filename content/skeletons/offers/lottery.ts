/*
 * Draws the lottery's board, its crate and the axe that breaks one open. The board stands still
 * apart from lamps that blink in two alternating groups. The crate changes its picture through a
 * show track, and its movements continue one another, so the last values of one are the first of
 * the next. The axe works the same way, from its emergence through the idle to the two halves of
 * the blow.
 */
import { turnHue } from '../../draw/colors';
import { emoji, emojiAt } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { contactShadow } from '../../draw/shadows';
import { rays } from '../../ui/things';
import { act, together } from '../effects/compose';
import { glow } from '../effects/lights';
import { breathe, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** Places of the lamps on the board's frame. */
const lamps = [
  ...Array.from({ length: 9 }, (_, index) => [-448, -318 + index * 80] as const),
  ...Array.from({ length: 9 }, (_, index) => [-360 + index * 90, 382] as const),
  ...Array.from({ length: 9 }, (_, index) => [448, 322 - index * 80] as const),
];

/** The board on which the lottery's crates stand. */
export function lottery(): Figure {
  // Each inner rectangle leaves a border of the one beneath it. The lamp sockets have radius 11
  // and the bulbs 9, so a ring of 2 stays visible.
  const board: Draw = () =>
    `<rect x="-470" y="-400" width="940" height="820" rx="64" fill="${palette.line}"/>` +
    `<rect x="-462" y="-396" width="924" height="792" rx="58" fill="${vertical(...palette.frame)}"/>` +
    `<rect x="-434" y="-368" width="868" height="736" rx="40" fill="${palette.violetEdge}"/>` +
    `<rect x="-434" y="-358" width="868" height="726" rx="40" fill="${vertical('#9a63ee', '#6a37bd')}"/>` +
    rays(0, 40, 362, '#e0c0ff', { count: 14, opacity: 0.35 }) +
    lamps.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="11" fill="#a8641f"/>`).join('');
  const bulb: Draw = () => `<circle r="9" fill="${radial(['#ffffff', { at: 0.5, color: '#fff3b0' }, '#ffd24a'])}"/>`;
  // The lamps run down the left side, along the bottom and up the right, so odd and even indexes
  // alternate even across the corners. Odd ones are bright at 0 and 1.2, even ones at 0.6. The
  // bulb has no tracks; just the glow over it fades.
  const lights = lamps.flatMap((at, index) => [
    act(`bulb${index}`, bulb, { at }, {}),
    act(
      `light${index}`,
      glow,
      { at, tint: 'fff0a0', size: 0.5 },
      { fade: index % 2 ? '0:0.9 0.6:0.1 1.2:0.9' : '0:0.1 0.6:0.9 1.2:0.1' },
    ),
  ]);
  const acts = together([act('board', board, { detail: 0.7 }, {}), ...lights]);
  // 1.2 seconds is one full blink, so the end of the loop meets its start.
  return { width: 960, height: 830, parts: acts.parts, movements: { animation: movement(1.2, acts.moves) } };
}

/** A wooden plank of a crate. */
const plank = (x: number, y: number, width: number, height: number, [from, to]: Shade) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="8" fill="${vertical(from, to)}"/>`;

/** The golden bands around a crate. */
const bands = (top: number, height: number) =>
  [-52, 52]
    .map(
      (x) =>
        `<rect x="${x - 10}" y="${top}" width="20" height="${height}" rx="5" fill="${palette.goldEdge}"/>` +
        `<rect x="${x - 8}" y="${top}" width="16" height="${height - 4}" rx="4" fill="${vertical(...palette.gold)}"/>`,
    )
    .join('');

const shadow = () => contactShadow(0, 66, 176, { color: '#2a1158', opacity: 0.6 });
/**
 * Each pair runs from the upper colour to the lower one. The lid's lower colour equals the upper
 * colour of the planks on the body.
 */
const [DARK_WOOD, WOOD, LIGHT_WOOD] = ['#7a4a2b', ['#eeb066', '#cf8a48'], ['#ffd9a0', '#eeb066']] as const;

/** One of the nine crates. */
export function crate(): Figure {
  // Planks 27 high stand 30 apart, so 3 of the dark wood shows between them. The lid follows the
  // body's bands to cover their tops, and then gets bands of its own.
  const box: Draw = () =>
    `${shadow()}<rect x="-72" y="-50" width="144" height="120" rx="16" fill="${DARK_WOOD}"/>` +
    [-24, 6, 36].map((y) => plank(-68, y, 136, 27, WOOD)).join('') +
    bands(-30, 97) +
    `<rect x="-78" y="-62" width="156" height="42" rx="14" fill="${DARK_WOOD}"/>` +
    plank(-75, -62, 150, 35, LIGHT_WOOD) +
    bands(-62, 40) +
    `<circle cy="12" r="33" fill="${palette.goldEdge}"/><circle cy="10" r="31" fill="${vertical(...palette.gold)}"/>` +
    `<circle cy="10" r="24" fill="${vertical(...palette.violet)}"/>` +
    emojiAt('white-question-mark', { x: 0, y: 10, size: 42, recolour: turnHue(0, { lightness: 1.2 }) });
  // A ragged rim with a glow inside. The planks come after the glowing ellipse and hide its lower
  // edge, so the light seems to come from within.
  const open: Draw = () =>
    `${shadow()}<path d="M-72 -8L-50 -22L-34 -6L-12 -26L10 -8L34 -24L52 -10L72 -20V56Q72 70 58 70H-58Q-72 70 -72 56Z" fill="${DARK_WOOD}"/>` +
    `<ellipse cy="6" rx="58" ry="16" fill="${radial(['#fff6c0', '#ffc93c'])}"/>` +
    [12, 40].map((y) => plank(-68, y, 136, 25, WOOD)).join('') +
    bands(10, 57);
  const lock: Draw = () => emoji('locked', { x: 0, y: 34, size: 62 });
  // Both planks wait unseen at the same spot; crash makes them visible and throws one to each side
  // while they spin in opposite directions.
  const planks = [-1, 1].map((side) => ({
    name: side < 0 ? 'plankLeft' : 'plankRight',
    at: [0, 0] as const,
    opacity: 0,
    draw: () => plank(-40, -10, 80, 20, LIGHT_WOOD),
  }));
  // A single key at 0 keeps a part invisible for the whole movement.
  const away = { fade: '0:0' };
  // idle_closed repeats the size 0.94 and the tint on which close ends, and idle_crashed starts
  // with the light's last fade of 0.8. Change such values in both places, or the picture jumps
  // between movements.
  return {
    width: 150,
    height: 150,
    parts: [
      { name: 'light', at: [0, 10], draw: glow, tint: 'fff0a0', size: 1.3, opacity: 0 },
      {
        name: 'crate',
        at: [0, 60],
        size: 1,
        // Shifting the picture up by 60 cancels the part's place at y 60. The crate appears where
        // it was drawn, but squashes and turns about a point near its floor.
        draw: () => `<g transform="translate(0 -60)">${box()}</g>`,
        looks: {
          open: () => `<g transform="translate(0 -60)">${box()}</g>`,
          // The function open draws the smashed crate and belongs to this look; the look called
          // open is the whole crate before the blow.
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
 * The seller's axe. It sticks in the board's frame until it opens the crate that the player has chosen. The window moves
 * its origin 709 to the right of the crate and 465 below, so the axe is drawn that far to the left of it, and above.
 */
export const axe = (): Figure => {
  const size = 300;
  // With a size of 300 the origin becomes about [-1.863, 2.05], far outside the picture, which
  // makes up for the shift of 709 and 465. axe_crash1 ends at turn -42 and size 1.12, where
  // axe_crash2 starts; keep these equal.
  return {
    width: size,
    height: size,
    origin: [0.5 - 709 / size, 0.5 + 465 / size],
    parts: [{ name: 'axe', at: [190, 10], draw: () => emoji('axe', { x: -92, y: 30, size: 250 }) }],
    movements: {
      axe_emergence: movement(0.6, { axe: { size: '0:0 0.3:1.15 0.45:0.96 0.6:1', turn: '0:-100 0.35:6 0.6:0' } }),
      axe_idle: movement(2.4, { axe: { turn: '0:0 1.6:0 1.75:-4 1.9:3 2.05:-2 2.2:0 2.4:0' } }),
      axe_crash1: movement(0.5, { axe: { turn: '0:0 0.3:-48 0.5:-42', size: '0:1 0.3:1.12 0.5:1.12' } }),
      axe_crash2: movement(0.9, {
        axe: { turn: '0:-42 0.42:-58 0.57:50 0.66:38 0.9:38', size: '0:1.12 0.57:1 0.72:1 0.9:0' },
      }),
    },
  };
};
