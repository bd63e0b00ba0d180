import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { type Recolour, recolourFractions, recolourHex } from './colors';
import { nextPiece } from './drawing';

/** Position and changes of a source image. */
export interface PieceOptions {
  /** Middle of the image's lower edge. */
  x: number;
  y: number;
  /** Width and height of the image, which is square. Most source images have a free border of about a sixteenth. */
  size: number;
  /** Clockwise rotation around the middle, in degrees. */
  rotate?: number;
  /** Mirrors the image horizontally. */
  flip?: boolean;
  /** Factors for width and height; the lower edge stays where it is. */
  stretch?: { x?: number; y?: number };
  opacity?: number;
  recolour?: Recolour;
  /** Shows only this part of the image, in fractions of its size from the upper left corner. */
  crop?: { x: number; y: number; width: number; height: number };
}

/** The SVG renderer fails when the box of a blurred shape has whole coordinates, as with some round sizes. */
const UNEVEN = 1.0007;

const art: { icons: Record<string, { body: string }> } = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji/icons.json'), 'utf8'),
);

/** Draws a source image by its name: `emoji('pineapple', { x, y, size })`. There are about 3,000. */
export function emoji(name: string, options: PieceOptions): string {
  const icon = art.icons[name];
  if (!icon) throw new Error(`Emoji: no source art "${name}"`);
  const { x, y, size, rotate = 0, flip, stretch = {}, opacity = 1, recolour, crop } = options;
  const own = `p${nextPiece()}`;
  let body = icon.body
    .replace(/id="([^"]+)"/g, `id="${own}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${own}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${own}$1"`);
  if (recolour) body = dyed(body, recolour);
  if (crop) {
    const box = [crop.x, crop.y, crop.width, crop.height].map((fraction) => fraction * 32);
    body =
      `<clipPath id="${own}crop"><rect x="${box[0]}" y="${box[1]}" width="${box[2]}" height="${box[3]}"/></clipPath>` +
      `<g clip-path="url(#${own}crop)">${body}</g>`;
  }
  const scaleX = ((flip ? -1 : 1) * (stretch.x ?? 1) * size * UNEVEN) / 32;
  const scaleY = ((stretch.y ?? 1) * size * UNEVEN) / 32;
  const turn = rotate ? ` rotate(${rotate} 0 ${(-(stretch.y ?? 1) * size) / 2})` : '';
  return (
    `<g transform="translate(${round(x)} ${round(y)})${turn} scale(${round(scaleX)} ${round(scaleY)}) translate(-16 -32)"` +
    `${opacity < 1 ? ` opacity="${opacity}"` : ''}>${body}</g>`
  );
}

/** Like `emoji`, but (x, y) is the middle of the image. */
export function emojiAt(name: string, options: PieceOptions): string {
  return emoji(name, { ...options, y: options.y + (options.size * (options.stretch?.y ?? 1)) / 2 });
}

const round = (value: number) => +value.toFixed(4);

function dyed(body: string, recolour: Recolour): string {
  return body
    .replace(/#(?:[0-9a-f]{8}|[0-9a-f]{6}|[0-9a-f]{3})(?=["; )])/gi, (color) => recolourHex(color, recolour))
    .replace(/values="0 0 0 0 (\S+) 0 0 0 0 (\S+) 0 0 0 0 (\S+) /g, (_all, ...fractions: string[]) => {
      const [r, g, b] = recolourFractions(fractions.slice(0, 3).map(Number), recolour);
      return `values="0 0 0 0 ${r} 0 0 0 0 ${g} 0 0 0 0 ${b} `;
    });
}
