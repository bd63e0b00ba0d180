/*
 * Draws the decorations for Christmas, Valentine's Day and Easter as SVG strings, with one bundle
 * for each. Small functions return pieces of markup, and the pictures join, move or mirror them,
 * so one snow shape serves both the slot and the loose strip, and one branch serves both corners.
 * In the joined strings the order decides what lies on top: later pieces cover earlier ones. Sizes
 * of the pictures and offsets inside them belong together, because what leaves the picture's area
 * is cut off.
 */
import { emojiAt } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import type { BundleSource } from '../source';
import { picture } from '../ui/picture';
import { slot } from '../ui/sideBar';

/** Snow on an edge. */
const snow = () =>
  '<path d="M4 20Q2 6 18 6Q30 -1 44 5Q62 -1 78 5Q94 0 104 8Q118 8 116 22Q114 34 106 24Q98 20 94 28Q88 38 82 26Q74 18 66 26Q58 34 52 24Q42 18 36 28Q30 38 24 26Q18 20 14 26Q6 32 4 20Z" fill="#b9dcf2"/>' +
  '<path d="M4 17Q2 4 18 4Q30 -2 44 3Q62 -2 78 3Q94 -1 104 6Q118 6 116 19Q114 30 106 21Q98 17 94 25Q88 34 82 23Q74 15 66 23Q58 31 52 21Q42 15 36 25Q30 34 24 23Q18 17 14 23Q6 28 4 17Z" fill="#fff"/>';

/**
 * Everything follows from the centre and the radius. For (62, 92) with size 20 the string runs
 * from y = 58 to 72, where the ball begins, and the highlight sits at (55, 84), up and to the left
 * like the centre of the gradient. Repeating the colour at 0.5 keeps the inner half even, so the
 * dark tone only shows towards the rim.
 */
const bauble = (x: number, y: number, size: number, color: string, dark: string) =>
  `<path d="M${x} ${y - size - 14}V${y - size}" stroke="#b86f12" stroke-width="4"/>` +
  `<circle cx="${x}" cy="${y}" r="${size}" fill="${radial([color, { at: 0.5, color }, dark], { x: 0.36, y: 0.28, radius: 0.8 })}"/>` +
  `<ellipse cx="${x - size * 0.35}" cy="${y - size * 0.4}" rx="${size * 0.22}" ry="${size * 0.14}" fill="#fff" opacity=".7"/>`;

/** A fir branch that hangs over the left corner of a window. */
function branch(): string {
  // Seventeen tufts make sixteen gaps, so dividing by 16 lets `along` run from exactly 0 to
  // exactly 1 and puts a tuft on both ends of the twig.
  const needles = Array.from({ length: 17 }, (_, index) => {
    const along = index / 16;
    // x grows evenly while y grows with the square, so the branch bends down more and more: (16,
    // 26) at the start, (116, 41.5) in the middle, (216, 88) at the end. The start and end are
    // those of the brown twig drawn below, which has to change along with them.
    const [x, y] = [16 + 200 * along, 26 + 62 * along * along];
    // Three needles leave the same point. Each begins with its own M, because a relative l would
    // otherwise continue from the tip of the needle before.
    return `M${x.toFixed(1)} ${y.toFixed(1)}l-16 26M${x.toFixed(1)} ${y.toFixed(1)}l18 20M${x.toFixed(1)} ${y.toFixed(1)}l4 -20`;
  }).join('');
  // The wide dark needles come first and the narrow light ones on top, which leaves a dark
  // outline. The twig then covers the roots of the needles, and the baubles hang in front of it
  // all.
  return (
    `<path d="${needles}" stroke="#2f7a3c" stroke-width="11" stroke-linecap="round"/>` +
    `<path d="${needles}" stroke="#58b847" stroke-width="6" stroke-linecap="round"/>` +
    '<path d="M16 26Q130 34 216 88" fill="none" stroke="#8a5a33" stroke-width="7" stroke-linecap="round"/>' +
    bauble(62, 92, 20, '#ff6b7d', '#b02440') +
    bauble(128, 108, 17, '#ffe27a', '#d98a1c') +
    bauble(186, 128, 15, '#62c3ff', '#1f5f9e')
  );
}

/**
 * The snow lies over the upper edge of the slot. Its strip of 120 is stretched to about 172 and
 * starts at 14, so it ends near 186 and sits in the middle of the 200 wide picture.
 */
const snowySlot = () => `${slot()}<g transform="translate(14 4) scale(1.43 1.3)">${snow()}</g>`;

/**
 * The shift by 14 makes room for the leftmost needles, whose tips reach x = 0 and whose thick
 * strokes go beyond it. The right branch sends x to 248 - x, which leaves the same 14 free on the
 * other side of the 262 wide picture.
 */
export const xmas: BundleSource = {
  bundle: 'xmas',
  pictures: [
    picture('icon_bg_png', 200, 200, snowySlot),
    picture('snow_png', 120, 40, snow),
    picture('branch_left', 262, 160, () => `<g transform="translate(14 0)">${branch()}</g>`),
    picture('branch_right', 262, 160, () => `<g transform="translate(248 0) scale(-1 1)">${branch()}</g>`),
  ],
};

/**
 * The smaller heart comes second and lies over the large one. They tilt in opposite directions.
 */
const hearts = () =>
  emojiAt('red-heart', { x: 52.3, y: 62.7, size: 84.3, rotate: -14 }) +
  emojiAt('sparkling-heart', { x: 112.3, y: 44.7, size: 62.3, rotate: 12 });

export const valentines: BundleSource = { bundle: 'valentines', pictures: [picture('hearts', 150, 120, hearts)] };

/** A painted egg. */
const egg = (x: number, y: number, size: number, [light, dark]: readonly [string, string]) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M0 -31C15 -31 23 -6 23 10C23 24 13 31 0 31C-13 31 -23 24 -23 10C-23 -6 -15 -31 0 -31Z" fill="${vertical(light, dark)}"/>` +
  '<path d="M-19 3L-11 -4L-4 4L4 -4L11 4L19 -3" fill="none" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>' +
  '<g fill="#fff"><circle cx="-10" cy="16" r="3.4"/><circle cx="0" cy="18" r="3.4"/><circle cx="10" cy="16" r="3.4"/></g></g>';

/**
 * An egg reaches 23 to each side and 31 up and down from its centre, times its size, so the single
 * one fits into 60 by 70. In the group the middle egg comes last because it overlaps both others:
 * it covers x from about 55 to 115, while the left one ends near 61 and the right one begins near
 * 109.
 */
export const easter: BundleSource = {
  bundle: 'easter',
  pictures: [
    picture('egg', 60, 70, () => egg(30, 35, 1, ['#ff9db8', '#e0457a'])),
    picture('eggs', 170, 90, () =>
      [
        egg(36, 50, 1.1, ['#9be15d', '#4fa63c']),
        egg(134, 50, 1.1, ['#8ad6ff', '#2f8fe0']),
        egg(85, 45, 1.3, ['#ffe27a', '#f2a92c']),
      ].join(''),
    ),
  ],
};
