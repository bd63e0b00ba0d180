import type { Part } from '../../skeletons/rig/figure';
import { colours, drawStone } from '../drawStone';

const smile = () =>
  [-20, 20]
    .map(
      (x) =>
        `<ellipse cx="${x}" cy="0" rx="9" ry="11" fill="#34416b"/><circle cx="${x + 3}" cy="-4" r="3.5" fill="#fff"/>`,
    )
    .join('') +
  '<path d="M-17 16Q0 38 17 16Z" fill="#8f2320" stroke="#34416b" stroke-width="3" stroke-linejoin="round"/>';

interface Place {
  at: readonly [x: number, y: number];
  size: number;
}

/** The parts of a laughing stone. The parts are named by its colour. */
export const happyStone = (colour: string, { at, size }: Place): Part[] => [
  { name: colour, at, size, draw: () => `<g transform="translate(-54 -54)">${drawStone(colours[colour]!)}</g>` },
  { name: `${colour}Face`, on: colour, at: [at[0], at[1] - 8], draw: smile },
];
