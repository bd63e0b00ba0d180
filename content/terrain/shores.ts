import { palette } from '../draw/palette';
import type { Picture } from '../source';
import { BLEED, CELL, diamond, RISE } from './cell';
import { type Above, cliffs, inCell } from './cliffs';
import type { Terrain } from './terrains';

/** The land around a sea cell as far as one border picture shows it. */
interface Shore extends Above {
  /** Land in front or beside: only its foam shows. */
  front?: ('left' | 'right' | 'below' | 'sideLeft' | 'sideRight')[];
}

const LOW = RISE.shore;
const HIGH = RISE.shore + RISE.hill;

/** What each border picture stands for; names with `left` have a twin to the right. */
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
    svg: () =>
      `<g transform="translate(0 ${BLEED})">${inCell(surf(shore), diamond())}${inCell(cliffs(terrain, shore), diamond(0, 0, BLEED))}</g>`,
  };
}

/** Where each neighbour's diamond lies, and how deep its foot stands below its ground. */
const places = {
  left: [-87, 50],
  right: [87, 50],
  below: [0, 100],
  sideLeft: [-174, 0],
  sideRight: [174, 0],
} as const;

function surf({ left, right, top, front = [] }: Shore): string {
  return foam(
    [
      left && diamond(-87, -50 + left),
      right && diamond(87, -50 + right),
      top && diamond(0, -100 + top),
      ...front.map((side) => diamond(...places[side])),
    ].filter((foot) => !!foot) as string[],
  );
}

/** Shallow water and foam around the feet of the land. */
export function foam(feet: string[]): string {
  const ring = (width: number, color: string, opacity: number) =>
    `<g opacity="${opacity}"><path d="${feet.join('')}" fill="${color}" stroke="${color}" stroke-width="${2 * width}" stroke-linejoin="round"/></g>`;
  return ring(30, '#6fe0ea', 0.3) + ring(18, '#9df0f2', 0.45) + ring(8, palette.foam, 1);
}
