import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { BLEED, CELL, diamond } from './cell';

/** The open sea, one diamond of it; small waves catch the light. */
export const water: Picture = {
  key: 'water',
  width: CELL.width + 2 * BLEED,
  height: CELL.height,
  bleeds: true,
  svg: () =>
    `<g transform="translate(${BLEED} 0)"><path d="${diamond(0, 0, BLEED)}" fill="${SEA}"/>` +
    wave(50, 46, 0.26) +
    wave(112, 68, 0.14) +
    '</g>',
};

const SEA = '#2fa5d8';

const wave = (x: number, y: number, opacity: number) =>
  `<path d="M${x} ${y}q6 -5 12 0t12 0" fill="none" stroke="${palette.foam}" stroke-width="2.6" stroke-linecap="round" opacity="${opacity}"/>`;
