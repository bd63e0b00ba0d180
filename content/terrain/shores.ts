import { define } from '../draw/drawing';
import { horizontal } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { BLEED, CELL, diamond, RISE } from './cell';
import { type Above, cliffs, inCell } from './cliffs';
import type { Terrain } from './terrains';

/** The land around a sea cell that one border image shows. */
interface Shore extends Above {
  /** Land in front of the cell or beside it, of which only the foam is visible. */
  front?: ('left' | 'right' | 'below' | 'sideLeft' | 'sideRight')[];
}

const LOW = RISE.shore;
const HIGH = RISE.shore + RISE.hill;

/** Heights of the land around each border image. Names with `left` have a mirrored twin. */
const shores: Record<string, Shore> = {
  level1_up_corner: { top: LOW },
  level2_up_corner: { top: HIGH },
  level1_up_both: { left: LOW, right: LOW, top: LOW },
  level2_up_both: { left: HIGH, right: HIGH, top: HIGH },
  level1_up_left_only: { left: LOW, top: LOW },
  level1_up_left_only_last: { left: LOW },
  level2_up_left_only: { left: HIGH, top: HIGH },
  level2_up_left_only_last: { left: HIGH },
  level1_left_inner: { left: LOW, top: LOW, front: ['left'] },
  level1_left_inner_last: { left: LOW, front: ['left'] },
  level2_left_inner: { left: HIGH, top: HIGH, front: ['left'] },
  level2_left_inner_last: { left: HIGH, front: ['left'] },
  level1_left_corner: { front: ['sideLeft'] },
  level1_down_both: { front: ['left', 'right'] },
  level1_down_corner: { front: ['below'] },
  level1_down_left_only: { front: ['left'] },
};

export function shorePictures(terrain: Terrain): Picture[] {
  return Object.entries(shores).flatMap(([name, shore]) => {
    const own = picture(terrain, name, shore);
    return name.includes('left') ? [own, picture(terrain, name.replace('left', 'right'), mirrored(shore))] : [own];
  });
}

function mirrored({ left, right, top, front }: Shore): Shore {
  const twins = { left: 'right', right: 'left', below: 'below', sideLeft: 'sideRight', sideRight: 'sideLeft' } as const;
  return { left: right, right: left, top, front: front?.map((side) => twins[side]) };
}

function picture(terrain: Terrain, key: string, shore: Shore): Picture {
  return {
    key,
    width: CELL.width,
    height: CELL.height + 2 * BLEED,
    bleeds: true,
    svg: () =>
      `<g transform="translate(0 ${BLEED})">${inCell(shallows(shore), diamond())}` +
      `${inCell(foam(shore) + cliffs(terrain, shore), diamond(0, 0, BLEED))}</g>`,
  };
}

/** Offsets of the neighbour cells. */
const neighbours = {
  left: [-87, 50],
  right: [87, 50],
  below: [0, 100],
  sideLeft: [-174, 0],
  sideRight: [174, 0],
} as const;

/** Returns the lines where the land behind the cell meets the water. */
function feet({ left, right, top }: Shore): string {
  return [left && diamond(-87, -50 + left), right && diamond(87, -50 + right), top && diamond(0, -100 + top)]
    .filter(Boolean)
    .join('');
}

function shallows(shore: Shore): string {
  const above = feet(shore);
  const before = (shore.front ?? []).map((side) => diamond(...neighbours[side])).join('');
  return ring(above, 30, '#6fe0ea', 0.3) + ring(above, 18, '#9df0f2', 0.45) + lapping(before);
}

const foam = (shore: Shore) => ring(feet(shore), 8, palette.foam);

/** A small wave along the land in front. It ends before the cell's corners, where a cliff may be. */
function lapping(land: string): string {
  if (!land) return '';
  const [none, all] = ['#000', '#fff'];
  const fade = horizontal(
    { at: 0.04, color: none },
    { at: 0.2, color: all },
    { at: 0.3, color: all },
    { at: 0.49, color: none },
    { at: 0.51, color: none },
    { at: 0.7, color: all },
    { at: 0.8, color: all },
    { at: 0.96, color: none },
  );
  const mask = define(`<mask id="%id"><rect width="${CELL.width}" height="${CELL.height}" fill="${fade}"/></mask>`);
  return `<g mask="${mask}">${ring(land, 16, '#9df0f2', 0.3)}${ring(land, 6, palette.foam, 0.9)}</g>`;
}

function ring(land: string, width: number, color: string, opacity = 1): string {
  if (!land) return '';
  return (
    `<path d="${land}" fill="${color}" stroke="${color}" stroke-width="${2 * width}" ` +
    `stroke-linejoin="round" opacity="${opacity}"/>`
  );
}
