import { vertical } from '../draw/gradients';
import type { Picture } from '../source';
import { CELL, diamond } from './cell';
import { growth } from './growth';
import type { Terrain } from './terrains';

/** Width by which the grass exceeds its cell. Cells in front cover it, so it is visible only above cliffs. */
const OVERHANG = 4;
const MARGIN = { x: 12, y: 10 };

/** The two kinds of ground, which alternate like a chessboard. */
export function groundPictures(terrain: Terrain): Picture[] {
  const tufts = [
    [
      [62, 38, 0.9],
      [118, 66, 0.8],
    ],
    [
      [100, 34, 0.75],
      [56, 64, 0.9],
    ],
  ];
  return terrain.ground.map((color, index) => ({
    key: `green_ground_${index + 1}`,
    width: CELL.width + 2 * MARGIN.x,
    height: CELL.height + 2 * MARGIN.y,
    svg: () =>
      `<g transform="translate(${MARGIN.x} ${MARGIN.y})">${turf(terrain, color)}` +
      `<g opacity=".7">${tufts[index]!.map(([x, y, size]) => growth(terrain, x!, y!, size)).join('')}</g></g>`,
  }));
}

/** The ground of a cell, with a light rim and a dark underside. */
function turf({ mark, light }: Terrain, color: string): string {
  const shape = (dy: number, fill: string, grow = OVERHANG) =>
    `<path d="${diamond(0, dy, 0)}" fill="${fill}" stroke="${fill}" stroke-width="${2 * grow}" stroke-linejoin="round"/>`;
  const sheen = vertical({ color: light, opacity: 0.3 }, { color: light, opacity: 0 });
  return `${shape(4, mark)}${shape(1.5, light)}${shape(0, color)}<path d="${diamond(0, 0, -1)}" fill="${sheen}"/>`;
}
