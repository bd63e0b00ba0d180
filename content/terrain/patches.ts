import { darken, lighten } from '../draw/colors';
import { radial, vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { growth } from './growth';
import { type Terrain, terrains } from './terrains';

/** The bare ground under a source that was on the island from the start. */
export function rootedGround(terrain: Terrain): Picture {
  const soil = darken(terrain.mark, 0.28);
  const bare = () =>
    radial([
      { color: soil, opacity: 0.85 },
      { at: 0.62, color: soil, opacity: 0.6 },
      { color: soil, opacity: 0 },
    ]);
  const roots =
    'M80 42Q46 36 26 46M84 50Q50 62 34 66M92 52Q126 64 146 60M92 42Q124 30 148 38M84 40Q74 24 56 20M90 40Q104 22 118 20M88 54Q92 74 82 82';
  return {
    key: 'grounded_bg',
    width: 172,
    height: 98,
    svg: () =>
      `<ellipse cx="86" cy="49" rx="84" ry="47" fill="${bare()}"/>` +
      `<path d="${roots}" fill="none" stroke="${darken(soil, 0.35)}" stroke-width="6" stroke-linecap="round" opacity=".5"/>` +
      `<path d="${roots}" transform="translate(0 -2)" fill="none" stroke="${lighten(soil, 0.25)}" stroke-width="3" stroke-linecap="round" opacity=".6"/>`,
  };
}

/** The piece of meadow on which windows show a unit. */
export const stand: Picture = {
  key: 'stand_ground',
  width: 272,
  height: 176,
  svg: () => {
    const green = terrains.green!;
    const top = 'M8 78Q8 34 74 24T206 24T264 78Q264 118 200 130T72 130T8 78Z';
    return (
      `<path d="${top}" transform="translate(0 26)" fill="${vertical(palette.cliff[0], palette.cliff[1])}"/>` +
      `<path d="${top}" transform="translate(0 8)" fill="${darken(green.mark, 0.12)}"/>` +
      `<path d="${top}" fill="${vertical(green.light, green.ground[0], green.ground[1])}"/>` +
      growth(green, 48, 66, 1) +
      growth(green, 222, 74, 1.1) +
      growth(green, 92, 118, 0.9) +
      growth(green, 184, 44, 0.8)
    );
  },
};
