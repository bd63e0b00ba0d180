import type { Picture } from '../source';
import { bundles } from '../units';

let pictures: Map<string, Picture> | undefined;

/**
 * A unit of the map as a part of another picture, standing on (x, y) and fitted into a square: `unit('wood5', …)` is
 * the fifth stage of the wooden buildings.
 */
export function unit(name: string, x: number, y: number, size: number): string {
  pictures ??= new Map(bundles.flatMap((source) => source.pictures ?? []).map((picture) => [picture.key, picture]));
  const picture = pictures.get(`unit_${name}`);
  if (!picture) throw new Error(`There is no still picture of the unit "${name}"`);
  const { width, height } = picture;
  const scale = +(size / Math.max(width, height)).toFixed(4);
  return `<g transform="translate(${+(x - (width * scale) / 2).toFixed(2)} ${+(y - height * scale).toFixed(2)}) scale(${scale})">${picture.svg()}</g>`;
}
