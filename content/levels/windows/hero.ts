import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { colours, drawStone } from '../drawStone';
import { clothes, outfits } from '../seasons/clothes';

const stone = (colour: string) => () => `<g transform="translate(-54 -54)">${drawStone(colours[colour]!)}</g>`;
const eyes: Draw = () =>
  [-20, 20]
    .map((x) => `<ellipse cx="${x}" rx="10" ry="12" fill="#fff"/><circle cx="${x}" cy="-2" r="6" fill="#34416b"/>`)
    .join('');
const smile: Draw = () =>
  '<path d="M-20 0Q0 24 20 0Z" fill="#8f2320" stroke="#8f2320" stroke-width="4" stroke-linejoin="round"/>';
const crown: Draw = () =>
  '<path d="M-30 0L-36 -34L-15 -16L0 -40L15 -16L36 -34L30 0Z" fill="#ffc93c" stroke="#b86f12" stroke-width="4" stroke-linejoin="round"/>';

/** Three stones on top of each other, the top one with a crown: the hero beside the windows. */
export function hero(): Figure {
  const jump = '0:0,0 0.12:0,-6 0.35:0,70 0.6:0,0 0.72:0,-5 0.85:0,0 1.2:0,0';
  return {
    width: 240,
    height: 460,
    parts: [
      ...clothes.behind,
      { name: 'low', at: [0, 150], size: 1.9, draw: stone('b') },
      { name: 'middle', at: [0, 0], size: 1.6, draw: stone('y') },
      { name: 'head', at: [0, -132], size: 1.45, draw: stone('r') },
      { name: 'eyes', on: 'head', at: [0, -138], draw: eyes },
      { name: 'smile', on: 'head', at: [0, -112], draw: smile },
      { name: 'crown', on: 'head', at: [0, -184], draw: crown },
      ...clothes.before,
    ],
    skins: outfits,
    movements: {
      idle_jump: movement(1.2, {
        head: { move: jump },
        middle: { move: jump.replace('70', '40') },
        low: { move: jump.replace('70', '20') },
      }),
      idle: movement(3, { head: { turn: wave(4) }, middle: { size: breathe(0.02) }, low: { size: breathe(0.015) } }),
      victory_idle: movement(1.6, {
        head: { turn: wave(8), size: breathe(0.04) },
        middle: { turn: wave(4, { late: 0.2 }) },
      }),
      victory_open: movement(1.2, {
        head: { move: jump.replace('70', '120'), turn: '0:0 0.35:0 0.6:360 1.2:360' },
        middle: { move: jump },
        low: { size: '0:1,1 0.12:1.1,0.85 0.35:0.94,1.1 0.6:1.12,0.86 0.85:1,1 1.2:1,1' },
      }),
      victory_window: movement(1.6, {
        head: { move: jump.replace('70', '60'), turn: wave(10) },
        middle: { turn: wave(6) },
      }),
      coming_soon: movement(2.4, {
        head: { turn: wave(6), size: breathe(0.03) },
        middle: { turn: wave(3, { late: 0.3 }) },
      }),
      bonus: movement(2, {
        head: { move: '0:0,0 0.5:0,30 1:0,0 1.5:0,30 2:0,0', turn: wave(10) },
        middle: { turn: wave(5) },
      }),
    },
  };
}

/** Stones that wait for their level. */
export const smilingStones = (): Figure => ({
  width: 456,
  height: 240,
  parts: ['g', 'r', 'b'].flatMap((colour, index) => {
    const x = 140 * (index - 1);
    return [
      { name: colour, at: [x, 20] as const, size: index === 1 ? 1.7 : 1.25, draw: stone(colour) },
      { name: `eyes${index}`, on: colour, at: [x, 14] as const, draw: eyes },
      { name: `smile${index}`, on: colour, at: [x, 34] as const, draw: smile },
    ];
  }),
  movements: {
    animation: movement(
      2.4,
      Object.fromEntries(['g', 'r', 'b'].map((colour, index) => [colour, { turn: wave(5, { late: index / 5 }) }])),
    ),
    finish: movement(0.4, Object.fromEntries(['g', 'r', 'b'].map((colour) => [colour, { move: '0:0,0 0.4:0,400' }]))),
  },
});
