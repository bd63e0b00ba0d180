import { darken, mix } from '../draw/colors';
import type { Picture } from '../source';
import { BLEED, CELL, diamond, RISE } from './cell';
import { type Above, cliffs, edgesOf, inCell } from './cliffs';
import { growth } from './growth';
import type { Terrain } from './terrains';

const HILL = RISE.hill;

const slopes: Record<string, Above> = {
  grow12_corner: { top: HILL },
  grow12_both: { left: HILL, right: HILL, top: HILL },
  grow12_left: { left: HILL, top: HILL },
  grow12_right: { right: HILL, top: HILL },
};

/** Cells in front of the upper plateau: its cliff, and the ground below. */
export function slopePictures(terrain: Terrain): Picture[] {
  return Object.entries(slopes).map(([key, above]) => ({
    key,
    width: CELL.width,
    height: CELL.height + 2 * BLEED,
    bleeds: true,
    svg: () => `<g transform="translate(0 ${BLEED})">${inCell(foot(terrain, above), diamond(0, 0, BLEED))}</g>`,
  }));
}

function foot(terrain: Terrain, above: Above): string {
  const ground = mix(terrain.ground[0], terrain.ground[1], 0.5);
  return (
    `<path d="${diamond(0, 0, 4)}" fill="${ground}"/>` +
    `<path d="${shadow(above)}" fill="${darken(terrain.mark, 0.25)}" opacity=".3"/>` +
    cliffs(terrain, above, mix(terrain.mark, ground, 0.45)) +
    growth(terrain, 87, 84, 0.8)
  );
}

/** The shadow at the foot of a cliff, slightly longer than the cliff itself. */
function shadow(above: Above): string {
  return edgesOf(above)
    .map(({ x, y, slant, height }) => {
      const fall = 87 * slant;
      return `M${x} ${y}l87 ${fall}v${height + 12}l-87 ${-fall}Z`;
    })
    .join('');
}
