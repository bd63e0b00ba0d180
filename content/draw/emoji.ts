import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { type Recolour, recolourHex, recolourShares } from './colors';
import { nextPiece } from './drawing';

/** Where and how a piece of source art is drawn. */
export interface PieceOptions {
  /** The middle of its lower edge: things stand on the ground. */
  x: number;
  y: number;
  /** Width and height of its square box. Most pieces leave about a sixteenth free on each side. */
  size: number;
  /** Clockwise degrees around the middle of the box. */
  rotate?: number;
  /** Mirrors it to look the other way. */
  flip?: boolean;
  /** Factors on the width and the height, kept on the foot. */
  stretch?: { x?: number; y?: number };
  opacity?: number;
  recolour?: Recolour;
  /** Keeps only a part of the box: shares of its size from the upper left corner. */
  crop?: { x: number; y: number; width: number; height: number };
}

/** The renderer fails when the box of a soft shade comes out at whole pixels, as it does at some round sizes. */
const UNEVEN = 1.0007;

const art: { icons: Record<string, { body: string }> } = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji/icons.json'), 'utf8'),
);

/** A piece of the source art (3,000 drawn things by name) as part of a picture: `emoji('pineapple', { x, y, size })`. */
export function emoji(name: string, options: PieceOptions): string {
  const icon = art.icons[name];
  if (!icon) throw new Error(`No source art is called "${name}"`);
  const { x, y, size, rotate = 0, flip, stretch = {}, opacity = 1, recolour, crop } = options;
  const own = `p${nextPiece()}`;
  let body = icon.body
    .replace(/id="([^"]+)"/g, `id="${own}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${own}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${own}$1"`);
  if (recolour) body = dyed(body, recolour);
  if (crop) {
    const box = [crop.x, crop.y, crop.width, crop.height].map((share) => share * 32);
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

/** The same, placed by the middle of its box. */
export function emojiAt(name: string, options: PieceOptions): string {
  return emoji(name, { ...options, y: options.y + (options.size * (options.stretch?.y ?? 1)) / 2 });
}

const round = (value: number) => +value.toFixed(4);

function dyed(body: string, recolour: Recolour): string {
  return body
    .replace(/#(?:[0-9a-f]{8}|[0-9a-f]{6}|[0-9a-f]{3})(?=["; )])/gi, (color) => recolourHex(color, recolour))
    .replace(/values="0 0 0 0 (\S+) 0 0 0 0 (\S+) 0 0 0 0 (\S+) /g, (_all, ...shares: string[]) => {
      const [r, g, b] = recolourShares(shares.slice(0, 3).map(Number), recolour);
      return `values="0 0 0 0 ${r} 0 0 0 0 ${g} 0 0 0 0 ${b} `;
    });
}
