import { define } from '../draw/drawing';
import { darken, lighten, mix } from '../draw/colors';
import { vertical } from '../draw/gradients';
import type { Terrain } from './terrains';

/** Heights of the land around the upper side of a cell: up left, up right and straight above. */
export interface Above {
  left?: number;
  right?: number;
  top?: number;
}

const STEP = 50 / 87;

/**
 * The cliffs that hang from the land above a cell. Each edge of the land gives a face, drawn flat and then
 * slanted along its edge; faces to the lower left catch the light.
 */
export function cliffs(terrain: Terrain, { left = 0, right = 0, top = 0 }: Above): string {
  return [
    top && !left && face(terrain, 0, -50, STEP, top, true),
    top && !right && face(terrain, 87, 0, -STEP, top, false),
    left && face(terrain, 0, 50, -STEP, left, false),
    right && face(terrain, 87, 0, STEP, right, true),
  ]
    .filter(Boolean)
    .join('');
}

/** One face, 87 wide: `x`, `y` is its upper left corner, `slant` how it falls per pixel to the right. */
export function face({ cliff, strand }: Terrain, x: number, y: number, slant: number, height: number, lit: boolean): string {
  const [upper, lower] = lit ? [lighten(cliff[0], 0.12), mix(cliff[0], cliff[1], 0.55)] : [mix(cliff[0], cliff[1], 0.42), darken(cliff[1], 0.12)];
  const crack = darken(cliff[1], 0.15);
  const rows = height > 50 ? [0.3, 0.58, 0.84] : [0.52];
  const blocks = rows
    .map((share, row) => {
      const depth = height * share;
      const shift = row % 2 ? 16 : 0;
      return (
        `<path d="M0 ${depth}Q22 ${depth + 4} 43 ${depth}T87 ${depth}" fill="none" stroke="${crack}" stroke-width="2" opacity=".35"/>` +
        `<path d="M${18 + shift} ${depth}l-2 ${-height * 0.24}M${52 + shift} ${depth + 1}l2 ${height * 0.24}" stroke="${crack}" stroke-width="2" stroke-linecap="round" opacity=".35"/>`
      );
    })
    .join('');
  return (
    `<g transform="matrix(1 ${slant} 0 1 ${x} ${y})"><rect x="-.6" width="88.2" height="${height}" fill="${vertical(upper, lower)}"/>${blocks}` +
    `<rect x="-.6" width="88.2" height="13" fill="${vertical({ color: '#3a2030', opacity: 0.42 }, { color: '#3a2030', opacity: 0 })}"/>` +
    `<path d="M-.6 ${height - 5}Q14 ${height - 9} 29 ${height - 5}T58 ${height - 5}T87.6 ${height - 5}V${height}H-.6Z" fill="${strand}"/></g>`
  );
}

/** Keeps only what lies in the cell. */
export function inCell(markup: string, path: string): string {
  return `<g clip-path="${define(`<clipPath id="%id"><path d="${path}"/></clipPath>`)}">${markup}</g>`;
}
