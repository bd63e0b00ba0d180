/*
 * Draws the things that people carry, and the star that also decorates clothes. person() places a
 * thing with its (0, 0) on the hand and applies `turn`, so a handle must pass through that point.
 * Pieces are painted in order, and a guard, collar or ribbon usually comes late to hide where two
 * others meet. Some tools are finished drawings, while sword() and shield() take colours and
 * return one, so they must be called even when the defaults will do.
 */
import { darken, lighten } from '../../draw/colors';
import { horizontal, vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { ball, form, limb, round, shine, stroke } from './shapes';

/** Objects that characters hold, drawn around the hand at (0, 0) and pointing up. */

export const saw: Draw = () =>
  `<path d="M-16 -26L-26 -150L20 -150L16 -26Z" fill="${horizontal('#f4f8ff', '#b9c6dc', '#8d9cb8')}"/>` +
  `<path d="M16 -26${Array.from({ length: 10 }, (_, tooth) => `l${tooth % 1 ? 0 : 12} -6l-11.6 -6.4`).join('')}Z" fill="#9fb0cc"/>` +
  form('M-26 -34Q-34 16 -4 26Q30 22 24 -34Q0 -42 -26 -34', '#c9643a') +
  `<ellipse cx="0" cy="-4" rx="11" ry="13" fill="${darken('#c9643a', 0.45)}"/>`;

/**
 * The handle ends at y -92, inside the head, which spans -128 to -84. The darker block repeats the
 * left end of the head to show its striking face.
 */
export const hammer: Draw = () =>
  limb('M0 24L0 -92', '#b97a48', 15) +
  `<rect x="-42" y="-128" width="84" height="44" rx="10" fill="${vertical('#e8eefb', '#a3b1ca', '#7685a4')}"/>` +
  `<rect x="-42" y="-128" width="18" height="44" rx="8" fill="${vertical('#c7d2e8', '#7685a4')}"/>` +
  shine(6, -118, 20, 4, 0, 0.7);

/**
 * The collar spans y -142 to -102 and hides both the end of the handle at -108 and the middle of
 * the curved head.
 */
export const pickaxe: Draw = () =>
  limb('M0 30L0 -108', '#b97a48', 15) +
  form('M-78 -82Q-60 -134 0 -138Q60 -134 78 -82Q44 -108 0 -108Q-44 -108 -78 -82', '#a3b1ca', 0.4) +
  `<rect x="-13" y="-142" width="26" height="40" rx="7" fill="${vertical('#c7d2e8', '#7685a4')}"/>`;

/**
 * The golden collar comes last, because it covers the seam between the stick, which ends at y -92,
 * and the gem, whose lower edge is at -87.
 */
export const sceptre: Draw = () =>
  limb('M0 40L0 -92', '#ffc93c', 14) +
  ball(0, -112, 25, 25, '#ff5468') +
  shine(-8, -120, 7, 6) +
  ball(0, -88, 15, 9, '#ffc93c');

export const wand: Draw = () =>
  limb('M0 30L0 -86', '#6b3fa8', 11) + form(star(0, -110, 34, 15), '#ffd24a', 0.3) + shine(-7, -120, 6, 5, 0, 0.8);

/**
 * The string is drawn first, so that the wood covers its ends. The wood bends to the right, the
 * way the person looks.
 */
export const bow: Draw = () =>
  stroke('M-26 84L-26 -84', '#fff8e0', 3) +
  limb('M-26 88Q44 52 18 0Q44 -52 -26 -88', '#3fae62', 13) +
  ball(18, 0, 12, 19, '#ffd24a');

/** Points to the right. */
export const arrow: Draw = () =>
  '<path d="M-84 0H68" stroke="#a8714a" stroke-width="12" stroke-linecap="round"/>' +
  `<path d="M108 0L60 -22L72 0L60 22Z" fill="${vertical('#f4f8ff', '#9fb0cc')}"/>` +
  '<path d="M-108 -20H-76L-56 0L-76 20H-108L-90 0Z" fill="#ff6b7d"/>';

/**
 * Each spike is given as x, y and a turn around that point. Before the turn it is a triangle 18
 * wide with its tip 20 above y. SVG turns clockwise, so [34, -116, 60] moves the tip from (34,
 * -136) to about (51, -126), out to the right. The `turn` of a held thing counts the other way.
 */
export const club: Draw = () =>
  form('M-12 28L-34 -108Q-30 -142 4 -144Q38 -140 36 -108L12 28Q0 34 -12 28', '#a8714a') +
  [
    [-30, -112, -60],
    [34, -116, 60],
    [-24, -74, -80],
    [28, -76, 80],
    [2, -142, 0],
  ]
    .map(
      ([x, y, turn]) =>
        `<path d="M${x! - 9} ${y! + 3}L${x} ${y! - 20}L${x! + 9} ${y! + 3}Z" fill="#fff6df" transform="rotate(${turn} ${x} ${y})"/>`,
    )
    .join('');

/**
 * The blade is two halves that meet at x 0, a light and a dark one, which gives it a ridge. The
 * guard, from y -34 to -20, covers the foot of the blade and the top of the grip.
 */
export const sword =
  (blade = '#dbe6f8', hilt = '#ffc93c'): Draw =>
  () =>
    `<path d="M-13 -26L-13 -140L0 -164L0 -26Z" fill="${vertical(lighten(blade, 0.6), blade)}"/>` +
    `<path d="M13 -26L13 -140L0 -164L0 -26Z" fill="${vertical(darken(blade, 0.1), darken(blade, 0.25))}"/>` +
    limb('M0 24L0 -20', '#8a4b3a', 12) +
    `<rect x="-34" y="-34" width="68" height="14" rx="7" fill="${vertical(lighten(hilt, 0.4), hilt)}"/>` +
    ball(0, 28, 10, 10, hilt);

/**
 * The guard covers y -32 to -19, where the blade ends at -24 and the grip at -20.
 */
export const woodenSword: Draw = () =>
  form('M-13 -24L-13 -126Q0 -150 13 -126L13 -24', '#dfa766', 0.3) +
  limb('M0 22L0 -20', '#a8714a', 12) +
  `<rect x="-30" y="-32" width="60" height="13" rx="6.5" fill="${vertical('#c98d55', '#96613a')}"/>`;

/**
 * The shaft reaches 90 units below the hand. The near hand is at y -88, so the lower end stands
 * about level with the feet; a large turn would lift it off the ground.
 */
export const spear: Draw = () =>
  limb('M0 90L0 -150', '#b97a48', 11) +
  `<path d="M0 -210Q26 -176 12 -148H-12Q-26 -176 0 -210Z" fill="${horizontal('#f4f8ff', '#a3b1ca')}"/>` +
  ball(0, -146, 14, 7, '#ff5468');

/**
 * Centred on the hand instead of rising from it. The coloured face is about 10 units smaller than
 * the steel shape beneath, which remains visible as the rim.
 */
export const shield =
  (color = '#ff5468', sign = '#ffd24a'): Draw =>
  () =>
    form('M-46 -52Q0 -70 46 -52Q50 26 0 62Q-50 26 -46 -52', '#c7d2e8', 0.3) +
    form('M-36 -44Q0 -58 36 -44Q40 20 0 48Q-40 20 -36 -44', color, 0.24) +
    form(star(0, -6, 24, 10), sign, 0.3) +
    shine(-24, -28, 5, 14, 12, 0.5);

/**
 * In the path, T mirrors the last control point, (-30, 46) to (30, 46), so the right side of the
 * bag matches the left. The red ribbon hides the seam at y -34 between bag and neck.
 */
export const coinBag: Draw = () =>
  form('M-18 -34Q-46 -2 -40 26Q-30 46 0 46T40 26Q46 -2 18 -34Q0 -28 -18 -34', '#d79a5b', 0.26) +
  form('M-24 -52Q0 -62 24 -52L16 -34Q0 -28 -16 -34', '#e6b172', 0.2) +
  stroke('M-18 -34Q0 -28 18 -34', '#ff5468', 7) +
  `<circle cx="0" cy="10" r="17" fill="${round('#ffc93c')}"/>`;

/** The outline of a star with five points. */
export function star(x: number, y: number, outer: number, inner: number, points = 5): string {
  return Array.from({ length: points * 2 }, (_, index) => {
    // Corners are 180 / points degrees apart, 36 for five points. Taking off a quarter turn puts
    // the first one straight up, as y grows downwards.
    const turn = (index * Math.PI) / points - Math.PI / 2;
    // Even corners are tips and odd ones notches, hence twice as many corners as points.
    const reach = index % 2 ? inner : outer;
    // star(0, -134, 22, 10) starts with "M0.0 -156.0L5.9 -142.1". The outline stays open, because
    // form() adds the closing Z.
    return `${index ? 'L' : 'M'}${(x + Math.cos(turn) * reach).toFixed(1)} ${(y + Math.sin(turn) * reach).toFixed(1)}`;
  }).join('');
}
