import type { Picture } from '../source';
import { bundles as terrain } from '../terrain';
import { bundles as units } from '../units';

/** Embeds a whole image in another one, standing on (x, y) and fitted into a square. */
export function piece({ width, height, svg }: Picture, x: number, y: number, size: number): string {
  const scale = size / Math.max(width, height);
  const place = [x - (width * scale) / 2, y - height * scale].map((value) => +value.toFixed(2)).join(' ');
  return `<g transform="translate(${place}) scale(${+scale.toFixed(4)})">${svg()}</g>`;
}

let pictures: Map<string, Picture> | undefined;

/** Finds a still image of the map by its key. */
function find(key: string): Picture {
  pictures ??= new Map(
    [...terrain, ...units]
      .reverse()
      .flatMap((source) => (source.pictures ?? []).map((picture) => [picture.key, picture])),
  );
  const picture = pictures.get(key);
  if (!picture) throw new Error(`The map has no still picture "${key}"`);
  return picture;
}

/** Draws a unit: `unit('wood5', …)` is the fifth stage of the wooden buildings. */
export const unit = (name: string, x: number, y: number, size: number) => piece(find(`unit_${name}`), x, y, size);

/** Draws a tile of the island's ground. */
export const ground = (name: string, x: number, y: number, size: number) => piece(find(name), x, y, size);
