import type { Drawn } from '../art/scene';
import type { Draw } from './rig/figure';

/** Draws an object of the map at a point of a figure. */
export const placed =
  (thing: Drawn, x = 0, y = 0, width = thing.width): Draw =>
  () =>
    `<g transform="translate(${x} ${y}) scale(${width / thing.width})">${thing.svg()}</g>`;
