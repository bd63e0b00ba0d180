import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { picture } from './picture';
import { things } from './things';

/** Draws a round badge with a white ring, which marks icons and units that need attention. */
export function badge(x: number, y: number, size: number, shade: Shade, edge: string, content: string): string {
  const r = size * 0.48;
  return (
    `<circle cx="${x}" cy="${y + size * 0.02}" r="${r}" fill="${edge}"/>` +
    `<circle cx="${x}" cy="${y - size * 0.01}" r="${r * 0.97}" fill="#ffffff"/>` +
    `<circle cx="${x}" cy="${y}" r="${r * 0.82}" fill="${vertical(...shade)}"/>` +
    `<ellipse cx="${x}" cy="${y - r * 0.42}" rx="${r * 0.52}" ry="${r * 0.24}" fill="#ffffff" opacity=".3"/>${content}`
  );
}

/** Symbol of a rewarded ad. */
export function advertMark(x: number, y: number, size: number): string {
  const at = (dx: number, dy: number) => `${x + (dx * size) / 66} ${y + (dy * size) / 66}`;
  const triangle = `<path d="M${at(-7, -12)}L${at(15, 0)}L${at(-7, 12)}Z" fill="#fff" stroke="#fff" stroke-width="${(4 * size) / 66}" stroke-linejoin="round"/>`;
  return badge(x, y, size, palette.violet, palette.violetEdge, triangle);
}

/** A character in the game's heavy font. */
export const letter = (x: number, y: number, size: number, text: string, color = '#ffffff') =>
  `<text x="${x}" y="${y + size * 0.36}" font-family="Rubik" font-weight="900" font-size="${size}" text-anchor="middle" fill="${color}">${text}</text>`;

const red = (x: number, y: number, size: number) =>
  badge(x, y, size, ['#ff7b72', '#dd3338'], '#8c1f24', letter(x, y, size * 0.66, '!'));
const grey = (x: number, y: number, size: number) =>
  badge(x, y, size, palette.grey, palette.greyEdge, letter(x, y, size * 0.66, '!'));
const green = (x: number, y: number, size: number) =>
  badge(x, y, size, palette.green, palette.greenEdge, whiteCheck(x, y, size * 0.7));

function whiteCheck(x: number, y: number, size: number): string {
  const path = `M${x - size * 0.3} ${y + size * 0.02}L${x - size * 0.08} ${y + size * 0.24}L${x + size * 0.32} ${y - size * 0.22}`;
  return `<path d="${path}" fill="none" stroke="#ffffff" stroke-width="${size * 0.2}" stroke-linecap="round" stroke-linejoin="round"/>`;
}

export const attention = red;

const large = 78;
const small = 50;
const mark = (key: string, size: number, draw: (x: number, y: number, size: number) => string) =>
  picture(key, size, size, () => draw(size / 2, size / 2, size * 0.98));

/** Marks on heroes, generators and tabs. */
export const markPictures = [
  mark('attention_exclamation', large, red),
  mark('attention_exclamation_disabled', large, grey),
  mark('attention_ok', large, green),
  mark('attention_sandglass', large, (x, y, size) =>
    badge(x, y, size, palette.sky, palette.blueEdge, emojiAt('hourglass-not-done', { x, y, size: size * 0.6 })),
  ),
  mark('attention_coin', large, things.coin),
  mark('small_attention_exclamation', small, red),
  mark('small_attention_exclamation_disabled', small, grey),
  mark('small_ok_exclamation', small, green),
];
