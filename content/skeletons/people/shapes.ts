import { darken, lighten, mix } from '../../draw/colors';
import { radial, vertical } from '../../draw/gradients';

/** Basic shapes of all characters: round, soft and lit from above. */

export const ball = (x: number, y: number, rx: number, ry: number, color: string, turn = 0): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${round(color)}"${turn ? ` transform="rotate(${turn} ${x} ${y})"` : ''}/>`;

/** Returns the gradient of a ball. */
export const round = (color: string): string =>
  radial([lighten(color, 0.32), { at: 0.5, color }, mix(color, '#8a1f5a', 0.2)], { x: 0.36, y: 0.26, radius: 0.85 });

/** Fills a closed path with a gradient from light to dark. */
export const form = (outline: string, color: string, shade = 0.2): string =>
  `<path d="${outline}Z" fill="${vertical(lighten(color, shade), { at: 0.45, color }, darken(color, shade))}"/>`;

export const stroke = (path: string, color: string, width: number, opacity = 1): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

/** A thick line with a light upper side, for arms, legs and sticks. */
export const limb = (path: string, color: string, width: number): string =>
  stroke(path, darken(color, 0.16), width) +
  `<g transform="translate(${-width * 0.05} ${-width * 0.07})">${stroke(path, color, width * 0.84)}</g>` +
  `<g transform="translate(${-width * 0.16} ${-width * 0.16})">${stroke(path, lighten(color, 0.28), width * 0.3, 0.55)}</g>`;

/** A highlight. */
export const shine = (x: number, y: number, rx: number, ry: number, turn = 0, opacity = 0.45): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="#fff" opacity="${opacity}" transform="rotate(${turn} ${x} ${y})"/>`;
