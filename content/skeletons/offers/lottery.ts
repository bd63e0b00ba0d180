import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { act, together } from '../effects/compose';
import { glow } from '../effects/lights';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** The board on which the lottery's crates stand. */
export function lottery(): Figure {
  const board: Draw = () =>
    `<rect x="-470" y="-400" width="940" height="820" rx="64" fill="${palette.line}"/>` +
    `<rect x="-462" y="-396" width="924" height="792" rx="58" fill="${vertical(...palette.frame)}"/>` +
    `<rect x="-434" y="-368" width="868" height="736" rx="40" fill="${vertical('#8a54e0', '#5d2fa8')}"/>` +
    `<circle cy="20" r="340" fill="${radial([
      { color: '#d9b0ff', opacity: 0.55 },
      { color: '#d9b0ff', opacity: 0 },
    ])}"/>`;
  const bulbs = Array.from({ length: 18 }, (_, index) => {
    const [x, y] = index < 9 ? [-448, -330 + index * 82] : [448, -330 + (index - 9) * 82];
    return act(
      `bulb${index}`,
      glow,
      { at: [x, y], tint: index % 2 ? 'fff0a0' : 'ffd0f0', size: 0.5 },
      { fade: index % 2 ? '0:1 0.6:0.25 1.2:1' : '0:0.25 0.6:1 1.2:0.25' },
    );
  });
  const acts = together([act('board', board, { detail: 0.7 }, {}), ...bulbs]);
  return { width: 960, height: 830, parts: acts.parts, movements: { animation: movement(1.2, acts.moves) } };
}

/** One of the nine crates. */
export function crate(): Figure {
  const box: Draw = () =>
    `<rect x="-62" y="-52" width="124" height="114" rx="14" fill="#7a4a2b"/><rect x="-60" y="-54" width="120" height="108" rx="13" fill="${vertical('#f2b96a', '#c98345')}"/>` +
    '<path d="M-46 -40L46 40M46 -40L-46 40" stroke="#a8693a" stroke-width="15" stroke-linecap="round"/>' +
    `<rect x="-60" y="-54" width="120" height="22" rx="10" fill="${vertical('#ffd9a0', '#e0a058')}"/><rect x="-60" y="34" width="120" height="20" rx="10" fill="${vertical('#e0a058', '#b97438')}"/>`;
  const open: Draw = () =>
    `<ellipse cy="44" rx="62" ry="18" fill="#7a4a2b"/><path d="M-60 42L-52 8L-30 22L-10 2L14 20L36 4L60 42Q0 62 -60 42Z" fill="${vertical('#f2b96a', '#c98345')}"/>`;
  const lock: Draw = () => emoji('locked', { x: 0, y: 34, size: 62 });
  const planks = [-1, 1].map((side) => ({
    name: side < 0 ? 'plankLeft' : 'plankRight',
    at: [0, 0] as const,
    opacity: 0,
    draw: () => `<rect x="-34" y="-8" width="68" height="16" rx="6" fill="${vertical('#f2c78a', '#b97a48')}"/>`,
  }));
  const away = { fade: '0:0' };
  return {
    width: 150,
    height: 150,
    parts: [
      { name: 'light', at: [0, 10], draw: glow, tint: 'fff0a0', size: 1.3, opacity: 0 },
      {
        name: 'crate',
        at: [0, 60],
        size: 1,
        draw: () => `<g transform="translate(0 -60)">${box()}</g>`,
        looks: {
          open: () => `<g transform="translate(0 -60)">${box()}</g>`,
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
export const axe = (): Figure => {
  const size = 300;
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
