import type { Point } from '../../../../engine';
import { palette } from '../../../draw/palette';

const WIDTH = 66;
const PLANK = 17;

/** Draws a wooden bridge between two places. */
export function drawBridge(from: Point, to: Point): string {
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const turn = (Math.atan2(to.x - from.x, to.y - from.y) * 180) / Math.PI;
  const part = (x: number, y: number, width: number, height: number, fill: string, attributes = '') =>
    `<rect x="${x}" y="${(y - length).toFixed(1)}" width="${width}" height="${height.toFixed(1)}" rx="4" fill="${fill}" ${attributes}/>`;
  const left = -WIDTH / 2;
  const planks = Array.from({ length: Math.round(length / PLANK) }, (_, plank) =>
    part(left, plank * PLANK, WIDTH, PLANK - 2, plank % 2 ? '#d99a5b' : '#e3a868'),
  );
  const rail = (x: number) => part(x - 5, -4, 10, length + 8, palette.line) + part(x - 3, -4, 4, length + 6, '#c98f5a');
  return (
    `<g transform="translate(${from.x.toFixed(1)} ${-from.y}) rotate(${turn.toFixed(1)})">` +
    part(left + 4, 0, WIDTH + 6, length, '#123a5c', 'opacity=".22"') +
    part(left, 0, WIDTH, length, palette.cliff[1]) +
    planks.join('') +
    rail(left) +
    rail(-left) +
    '</g>'
  );
}
