import { darken, mix } from '../draw/colors';
import type { Picture } from '../source';
import { BLEED, CELL, diamond, RISE } from './cell';
import { type Above, cliffs, inCell } from './cliffs';
import { growth } from './growth';
import type { Terrain } from './terrains';

const HILL = RISE.hill;

const slopes: Record<string, Above> = {
  grow12_corner: { top: HILL },
  grow12_both: { left: HILL, right: HILL, top: HILL },
  grow12_left: { left: HILL, top: HILL },
  grow12_right: { right: HILL, top: HILL },
};

/** Cells in front of the upper plateau: its cliff, and the ground at its foot. */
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
  const shadow = Object.fromEntries(Object.entries(above).map(([side, height]) => [side, height + 12]));
  return (
    `<path d="${diamond(0, 0, 4)}" fill="${ground}"/>` +
    `<g opacity=".3">${shade(shadow, darken(terrain.mark, 0.25))}</g>` +
    cliffs(terrain, above, mix(terrain.mark, ground, 0.45)) +
    growth(terrain, 87, 84, 0.8)
  );
}

/** The shadow at the foot of a cliff: its faces, a little longer, in one colour. */
function shade({ left = 0, right = 0, top = 0 }: Above, color: string): string {
  const STEP = 50;
  const band = (x: number, y1: number, y2: number, height: number) =>
    `<path d="M${x} ${y1}L${x + 87} ${y2}V${y2 + height}L${x} ${y1 + height}Z" fill="${color}"/>`;
  return [
    top && !left && band(0, -STEP, 0, top),
    top && !right && band(87, 0, -STEP, top),
    left && band(0, STEP, 0, left),
    right && band(87, 0, STEP, right),
  ]
    .filter(Boolean)
    .join('');
}
