import { Resvg } from '@resvg/resvg-js';
import { drawing } from '../../draw/drawing';
import type { Picture } from '../../source';
import { softLights } from '../effects/lights';
import type { Draw } from './figure';

/** The image of a part with its position; y grows downwards. */
export interface PartPicture {
  picture: Picture;
  x: number;
  y: number;
  width: number;
  height: number;
}

const REACH = 3000;
/** Free border around a drawing, for soft edges. */
const MARGIN = 2;
/** Characters are shown large: with fewer colours, their round heads have visible rings. */
const QUALITY = 95;

const known = new Map<string, PartPicture>();

/** Returns the image of a drawing, trimmed to its content. Equal drawings of equal size share one image. */
export function partPicture(key: string, draw: Draw, scale: number): PartPicture {
  const markup = drawing(2 * REACH, 2 * REACH, () => `<g transform="translate(${REACH} ${REACH})">${draw()}</g>`);
  const id = `${scale} ${markup}`;
  const equal = known.get(id);
  if (equal) return equal;
  const box = new Resvg(markup, { font: { loadSystemFonts: false } }).getBBox();
  if (!box) throw new Error(`Skeleton: part "${key}" is empty`);
  const [left, top] = [Math.floor(box.x - REACH - MARGIN), Math.floor(box.y - REACH - MARGIN)];
  const width = Math.ceil((Math.ceil(box.x + box.width - REACH + MARGIN) - left) * scale);
  const height = Math.ceil((Math.ceil(box.y + box.height - REACH + MARGIN) - top) * scale);
  const picture: Picture = {
    key,
    width,
    height,
    quality: softLights.has(draw) ? 100 : QUALITY,
    svg: () => `<g transform="scale(${scale}) translate(${-left} ${-top})">${draw()}</g>`,
  };
  const made = { picture, x: left, y: top, width: width / scale, height: height / scale };
  known.set(id, made);
  return made;
}
