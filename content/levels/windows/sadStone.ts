import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { colours, drawStone } from '../drawStone';

const eye = (x: number) =>
  `<ellipse cx="${x}" cy="0" rx="9" ry="11" fill="#fff"/><circle cx="${x}" cy="4" r="5.5" fill="#34416b"/>`;
const face = () =>
  `${eye(-20)}${eye(20)}<path d="M-32 -13L-12 -21M32 -13L12 -21" stroke="#1f5f9e" stroke-width="5" stroke-linecap="round"/>` +
  '<path d="M-14 30Q0 16 14 30" fill="none" stroke="#1f5f9e" stroke-width="5" stroke-linecap="round"/>';
const tear = () => '<path d="M0 -9Q8 4 0 8Q-8 4 0 -9Z" fill="#d7fbff" stroke="#59b8e6" stroke-width="1.5"/>';
const stone = (colour: string) => () => `<g transform="translate(-54 -54)">${drawStone(colours[colour]!)}</g>`;

const cry = movement(2.4, {
  stone: { size: breathe(0.02) },
  face: { turn: wave(2) },
  tear: { move: '0:0,0 0.6:0,0 1.6:0,-34 2.4:0,-34', fade: '0:0 0.3:1 1.2:1 1.6:0 2.4:0' },
});

/** A crying stone among others that are left on the field. */
export const sadStone = (): Figure => ({
  width: 560,
  height: 280,
  scale: 1,
  parts: [
    { name: 'left', at: [-150, 54], size: 1.1, turn: 12, draw: stone('y') },
    { name: 'right', at: [150, 58], size: 1.05, turn: -14, draw: stone('g') },
    { name: 'stone', at: [0, 20], size: 1.9, draw: stone('b') },
    { name: 'face', on: 'stone', at: [0, -2], draw: face },
    { name: 'tear', on: 'face', at: [-24, 16], draw: tear },
  ],
  movements: {
    open: movement(0.9, {
      stone: { move: '0:0,260 0.4:0,0 0.9:0,0', size: '0:1,1 0.4:1.15,0.8 0.58:0.95,1.06 0.75:1,1 0.9:1,1' },
      left: { size: '0:0 0.4:0 0.65:1.12 0.8:1 0.9:1' },
      right: { size: '0:0 0.5:0 0.75:1.12 0.9:1' },
      tear: { fade: '0:0 0.9:0' },
    }),
    idle: cry,
    sad: cry,
  },
});
