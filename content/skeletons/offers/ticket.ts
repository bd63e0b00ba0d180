/*
 * Builds a swinging paper ticket that carries the caller's sign, with a glint flashing beside it.
 * One drawing function makes both papers, gold by default and silver as the look `free`. The two
 * movements share their timing and differ in the look they show.
 */
import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { sparkle } from '../effects/lights';
import { wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** A golden or a silver ticket that glints. */
export function ticket(sign: Draw): Figure {
  const paper =
    ([light, dark]: Shade, edge: string): Draw =>
    () => {
      // Each arc has radius 14 and spans 28 units of height, so it bites an exact half circle out
      // of its side.
      const outline = 'M-74 -44H74V-14A14 14 0 0 0 74 14V44H-74V14A14 14 0 0 0 -74 -14Z';
      // The edge copy is painted first, 4 units lower and with a wider stroke, so it shows as a
      // rim below the paper.
      return (
        `<path d="${outline}" fill="${edge}" stroke="${edge}" stroke-width="9" stroke-linejoin="round" transform="translate(0 4)"/>` +
        `<path d="${outline}" fill="${vertical(light, dark)}" stroke="${vertical(light, dark)}" stroke-width="6" stroke-linejoin="round"/>` +
        `<path d="M-44 -36V36M44 -36V36" stroke="${edge}" stroke-width="4" stroke-dasharray="7 8" stroke-linecap="round"/>` +
        `<path d="M-64 -34H40" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".5"/>`
      );
    };
  const shake = {
    ticket: { turn: '0:-8 0.6:-3 1.2:-10 1.8:-6 2.6:-8', size: '0:1 1.2:1.05 2.6:1' },
    glint: { size: '0:0 0.7:0 1:1.4 1.5:0 2.6:0', turn: '0:0/ 2.6:200' },
  };
  // Naming `ticket` after the spread replaces its whole entry, so `shake.ticket` is spread again
  // inside to keep the size track.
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
