import { vertical } from './gradients';
import type { Shade } from './palette';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const boxOf = (width: number, height: number): Box => ({ x: 0, y: 0, width, height });

/** A rounded rectangle. `paint` is a value for `fill`; `attributes` are added to the element. */
export function rounded({ x, y, width, height }: Box, radius: number, paint: string, attributes = ''): string {
  const r = Math.min(radius, width / 2, height / 2);
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" fill="${paint}" ${attributes}/>`;
}

/** Returns the box reduced by a border. */
export function inset({ x, y, width, height }: Box, by: number, bottom = by): Box {
  return { x: x + by, y: y + by, width: width - 2 * by, height: height - by - bottom };
}

/** A panel that looks three-dimensional: a gradient with an outline, a thick lower edge and a gloss. */
export function plate(
  box: Box,
  style: {
    radius: number;
    shade: Shade;
    edge?: string;
    edgeHeight?: number;
    line?: string;
    lineWidth?: number;
    gloss?: number;
  },
): string {
  const { radius, shade, edge, edgeHeight = 0, line, lineWidth = line ? 3 : 0, gloss = 0 } = style;
  const body = inset(box, lineWidth, lineWidth + edgeHeight);
  return [
    line && rounded(box, radius, line),
    edge && rounded(inset(box, lineWidth), radius - lineWidth, edge),
    rounded(body, radius - lineWidth, vertical(...shade)),
    gloss && glossOn(body, radius - lineWidth, gloss),
  ]
    .filter(Boolean)
    .join('');
}

/** A light band in the upper part of a glossy shape. */
function glossOn(box: Box, radius: number, opacity = 0.35): string {
  const gap = Math.max(3, box.height * 0.08);
  const band = { x: box.x + gap * 1.6, y: box.y + gap, width: box.width - gap * 3.2, height: box.height * 0.34 };
  const paint = vertical({ color: '#fff', opacity: opacity * 1.5 }, { color: '#fff', opacity: opacity * 0.55 });
  return rounded(band, Math.min(radius - gap, band.height / 2), paint);
}
