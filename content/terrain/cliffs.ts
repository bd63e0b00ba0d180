import { darken, lighten, mix } from '../draw/colors';
import { define } from '../draw/drawing';
import { vertical } from '../draw/gradients';
import type { Terrain } from './terrains';

/** Heights of the land behind a cell: to the upper left, to the upper right and straight above. */
export interface Above {
  left?: number;
  right?: number;
  top?: number;
}

/** The lower edge of higher land, from which a cliff drops. */
export interface Edge {
  /** Its left end. */
  x: number;
  y: number;
  /** Change of y for each pixel to the right. */
  slant: number;
  height: number;
  /** True when the cliff faces the lower left, where the light falls. */
  lit: boolean;
}

const SLANT = 50 / 87;

/** Returns the edges of the land behind a cell whose cliffs reach into the cell. */
export function edgesOf({ left = 0, right = 0, top = 0 }: Above): Edge[] {
  return [
    { x: 0, y: -50, slant: SLANT, height: left ? 0 : top, lit: true },
    { x: 87, y: 0, slant: -SLANT, height: right ? 0 : top, lit: false },
    { x: 0, y: 50, slant: -SLANT, height: left, lit: false },
    { x: 87, y: 0, slant: SLANT, height: right, lit: true },
  ].filter(({ height }) => height > 0);
}

/** The cliffs of the land behind a cell. `foot` is the colour below them: sand at the sea, ground on land. */
export function cliffs(terrain: Terrain, above: Above, foot = terrain.strand): string {
  return edgesOf(above)
    .map((edge) => face(terrain, edge, foot))
    .join('');
}

/** One cliff, drawn flat and then slanted along its edge: layers of stone, overhanging grass, and the foot. */
function face({ cliff, ground, mark }: Terrain, { x, y, slant, height, lit }: Edge, foot: string): string {
  const [upper, lower] = lit
    ? [lighten(cliff[0], 0.12), mix(cliff[0], cliff[1], 0.55)]
    : [mix(cliff[0], cliff[1], 0.42), darken(cliff[1], 0.12)];
  const crack = darken(cliff[1], 0.15);
  const rows = height > 50 ? [0.34, 0.6, 0.84] : [0.6];
  const layers = rows
    .map((fraction, row) => {
      const depth = height * fraction;
      const shift = row % 2 ? 16 : 0;
      return (
        `<path d="M0 ${depth}Q22 ${depth + 4} 43 ${depth}T87 ${depth}" fill="none" stroke="${crack}" stroke-width="2" opacity=".35"/>` +
        `<path d="M${18 + shift} ${depth}l-2 ${-height * 0.2}M${52 + shift} ${depth + 1}l2 ${height * 0.2}" stroke="${crack}" stroke-width="2" stroke-linecap="round" opacity=".35"/>`
      );
    })
    .join('');
  const turf = mix(ground[0], ground[1], lit ? 0.2 : 0.9);
  const hanging = (drop: number) => `M-.6 -2${wave(4 + drop, 2.6)}L87.6 -2Z`;
  return (
    `<g transform="matrix(1 ${slant} 0 1 ${x} ${y})"><rect x="-.6" width="88.2" height="${height}" fill="${vertical(upper, lower)}"/>${layers}` +
    `<rect x="-.6" width="88.2" height="18" fill="${vertical({ color: '#3a2030', opacity: 0.4 }, { color: '#3a2030', opacity: 0 })}"/>` +
    `<path d="${hanging(2.5)}" fill="${mark}"/><path d="${hanging(0)}" fill="${turf}"/>` +
    `<path d="M-.6 ${height}${wave(height - 6, 1.6)}L87.6 ${height}Z" fill="${foot}"/></g>`
  );
}

/** A wavy line across a cliff that continues in the next one. */
function wave(height: number, swing: number): string {
  const points: string[] = [];
  for (let x = 0; x <= 87; x += 3) {
    const turn = (2 * Math.PI * x) / 87;
    points.push(`L${x} ${+(height + swing * (Math.sin(3 * turn) + 0.7 * Math.sin(5 * turn + 1) - 0.59)).toFixed(1)}`);
  }
  return points.join('');
}

/** Clips markup to a path. */
export function inCell(markup: string, path: string): string {
  return `<g clip-path="${define(`<clipPath id="%id"><path d="${path}"/></clipPath>`)}">${markup}</g>`;
}
