import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { CELL } from './cell';

/** Draws the wave on one cell of the sea, with its reflection of the light. */
export const water: Picture = {
  key: 'water',
  width: CELL.width,
  height: CELL.height,
  svg: () =>
    `<path d="M64 52q9 -8 17 -1t16 0t13 -1" fill="none" stroke="${palette.foam}" stroke-width="3.2" stroke-linecap="round" opacity=".3"/>`,
};
