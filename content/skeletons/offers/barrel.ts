/*
 * Draws a barrel that bobs in the sea and gives it two movements, one for coming up out of the
 * water and one for floating. The wood is built from curves that follow the same bulge, and the
 * hoops get their width from `halfWidth`. The figure stacks a ripple, the barrel and a strip of
 * water, so that the water hides the lower end of the wood.
 */
import { horizontal, vertical } from '../../draw/gradients';
import { ring } from '../effects/lights';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** Returns half the width of the barrel at a height from -50 (top) to 50. */
const halfWidth = (y: number) => 32 + 9 * (1 - (y / 50) ** 2);

const hoop = (y: number, height: number): string => {
  // One more than the body, so the hoop stands out a little. At y -30 this is 37.76 + 1 = 38.76.
  // The width at the upper edge serves for the lower edge too.
  const half = halfWidth(y) + 1;
  // Both edges bow downwards by the same amount, which matches a view from above.
  return (
    `<path d="M${-half} ${y}Q0 ${y + 15} ${half} ${y}V${y + height}Q0 ${y + height + 15} ${-half} ${y + height}Z" ` +
    `fill="${horizontal('#fff0b0', '#f5b93a', '#b8741a')}" stroke="#9a5f14" stroke-width="1.5"/>`
  );
};

/** A wooden barrel with golden hoops, seen a little from above. */
const wood: Draw = () => {
  // The sides bulge to x 41 at half height, the same as `halfWidth(0)`. Change the two together,
  // or the hoops will no longer fit.
  const body = 'M-32 -46Q-50 0 -32 46Q0 62 32 46Q50 0 32 -46Z';
  // The seams bend outwards in proportion to their distance from the middle: the one at 22 runs
  // from 20.24 towards 28.6 and back.
  const staves = [-22, -8, 8, 22].map((x) => `M${x * 0.92} -38Q${x * 1.3} 6 ${x * 0.92} 52`).join('');
  // The hoops cover the seams, and the lid comes after the body to hide its upper edge.
  return (
    `<path d="${body}" fill="${horizontal('#f0b56c', '#c98345', '#8a4f28')}" stroke="#74401f" stroke-width="3" stroke-linejoin="round"/>` +
    `<path d="${staves}" fill="none" stroke="#8a4f28" stroke-width="2.4" stroke-linecap="round" opacity=".65"/>` +
    hoop(-30, 9) +
    hoop(16, 9) +
    `<ellipse cy="-46" rx="32" ry="12" fill="${vertical('#ffd99a', '#d9965a')}" stroke="#74401f" stroke-width="3"/>` +
    '<path d="M-14 -56V-36M0 -58V-34M14 -56V-36" stroke="#a8683a" stroke-width="2" opacity=".6"/>' +
    '<path d="M-27 -22Q-36 2 -27 30" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".35"/>'
  );
};

/** The water that covers the barrel's lower end, with foam where they meet. */
const water: Draw = () =>
  `<path d="M-50 0Q0 15 50 0Q48 32 0 34Q-48 32 -50 0Z" fill="${vertical(
    { color: '#4cc3df', opacity: 0.92 },
    { color: '#3fb4d6', opacity: 0 },
  )}"/><path d="M-50 0Q0 15 50 0" fill="none" stroke="#e9feff" stroke-width="6" stroke-linecap="round"/>`;

/** Floats in the sea and brings prizes for watching an advert. */
export const barrel = (): Figure => ({
  width: 120,
  height: 120,
  parts: [
    { name: 'ripple', at: [0, 26], draw: ring, size: 0.95, detail: 0.5 },
    { name: 'barrel', at: [0, 0], turn: -9, draw: wood },
    { name: 'water', at: [0, 24], draw: water },
  ],
  movements: {
    appearance: movement(0.9, {
      barrel: { move: '0:0,-80 0.35:0,18 0.6:0,-6 0.9:0,0', fade: '0:0 0.12:1', turn: '0:-30 0.4:4 0.9:-9' },
      ripple: { size: '0:0 0.5:1.5 0.9:0.95', fade: '0:0 0.2:1' },
      water: { fade: '0:0 0.3:1', size: '0:0.4 0.4:1.1 0.9:1' },
    }),
    animation: movement(2.8, {
      barrel: { move: drift(0, 4), turn: wave(5, { late: 0.2, around: -9 }) },
      ripple: { size: breathe(0.12), fade: '0:0.9 1.4:0.5 2.8:0.9' },
      water: { size: breathe(0.04) },
    }),
  },
});
