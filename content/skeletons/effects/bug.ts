/*
 * Draws a winged bug with a face and a light, in three colours that are exchanged as skins. One
 * movement is the flight loop, the other the short burst at the end. Light and wings hang on the
 * bug and follow its path, so only the bug itself has to be moved.
 */
import { breathe, drift, wave } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { glow } from './lights';

/** A magic bug that flies over the island until the player catches it. */
export function bug(): Figure {
  // Returns a drawing function for the two colours, since parts and skins both expect a function.
  const body = (from: string, to: string) => () =>
    `<circle r="19" cy="2" fill="${to}"/><circle r="18" fill="${from}"/><ellipse cx="-6" cy="-8" rx="6" ry="4" fill="#fff" opacity=".7"/>` +
    '<ellipse cx="5" cy="-2" rx="4" ry="5.5" fill="#2a1526"/><ellipse cx="-7" cy="-2" rx="4" ry="5.5" fill="#2a1526"/><path d="M-6 7Q-1 12 4 7" fill="none" stroke="#2a1526" stroke-width="2.6" stroke-linecap="round"/>' +
    '<path d="M-6 -17Q-12 -28 -18 -27M6 -17Q12 -28 18 -27" fill="none" stroke="#7a4a2b" stroke-width="3" stroke-linecap="round"/>';
  // The wing's root is at 0,0, so it stays attached while the size changes. The left wing is the
  // same drawing mirrored.
  const wing = () =>
    '<path d="M0 0Q10 -34 34 -26Q42 -6 0 4Z" fill="#f4fbff" fill-opacity=".85" stroke="#a8d8f0" stroke-width="2"/>';
  // The speed changes only the wingbeats, not the path or the light.
  const flight = (speed: number) =>
    movement(1.2, {
      bug: { move: drift(5, 8), turn: wave(8, { late: 0.2 }) },
      wingRight: { size: breathe(0.5, { rounds: 6 * speed }) },
      wingLeft: { size: breathe(0.5, { rounds: 6 * speed }) },
      light: { size: breathe(0.15, { rounds: 2 }) },
    });
  return {
    width: 80,
    height: 80,
    parts: [
      { name: 'light', on: 'bug', at: [0, 0], draw: glow, tint: 'fff6b0', size: 0.7, opacity: 0.8 },
      { name: 'wingRight', on: 'bug', at: [8, -6], draw: wing },
      { name: 'wingLeft', on: 'bug', at: [-8, -6], size: [-1, 1], draw: wing },
      { name: 'bug', at: [0, 4], draw: body('#9be15d', '#4f9a2c') },
    ],
    skins: {
      standart: { bug: body('#9be15d', '#4f9a2c') },
      energy: { bug: body('#ffb43c', '#e0641c') },
      coin: { bug: body('#ffe27a', '#d99a1c') },
    },
    movements: {
      animation: flight(1),
      // The caught bug bursts into light.
      animation2: movement(0.45, {
        bug: { size: '0:1 0.12:1.4 0.3:1.1 0.45:0', turn: '0:0 0.45:160' },
        light: { size: '0:0.7 0.2:2.2', fade: '0:0.8 0.15:1 0.45:0' },
      }),
    },
  };
}
