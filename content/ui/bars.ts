/*
 * Draws progress bars as SVG strings and lists them for one bundle. Bars are stacks of rounded
 * rectangles, where each later one covers all but a thin rim of those before it. The exported fill
 * and groove draw into any box; the local helpers bind them to fixed sizes and keys. Keep a
 * picture's declared size and the box it draws in equal when changing either.
 */
import { darken, lighten } from '../draw/colors';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { type Box, inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { picture } from './picture';

/** The filled part of a progress bar. */
export function fill(box: Box, radius: number, [from, to]: Shade): string {
  // The highlight starts half a radius from the left and ends half a radius from the right. A 44
  // by 34 box with radius 14 gets one 30 wide from x 7, and 8.84 high.
  const gloss = {
    x: box.x + radius * 0.5,
    y: box.y + box.height * 0.14,
    width: box.width - radius,
    height: box.height * 0.26,
  };
  // The second layer ends 2 above the first, which leaves a dark line below. The third starts 2
  // lower than the second, which leaves a light line on top.
  return (
    rounded(box, radius, darken(to, 0.25)) +
    rounded({ ...box, height: box.height - 2 }, radius, lighten(from, 0.35)) +
    rounded({ ...box, y: box.y + 2, height: box.height - 4 }, radius, vertical(from, to)) +
    rounded(gloss, gloss.height / 2, '#ffffff', 'opacity=".4"')
  );
}

/** The empty background of a progress bar. */
export function groove(box: Box, radius: number, [from, to]: Shade = ['#1d2748', '#2f3b68']): string {
  // The radius shrinks by the same 2 as the inset, so that the rim keeps its width around the
  // corners.
  return rounded(box, radius, darken(from, 0.35)) + rounded(inset(box, 2), radius - 2, vertical(from, to));
}

const orange: Shade = ['#ffc65c', '#f08c1d'];
const size = { width: 44, height: 34 };
const whole: Box = { x: 0, y: 0, ...size };

const bar = (key: string, shade: Shade) => picture(key, 44, 34, () => fill(whole, 14, shade));

function ring(key: string, color: string, width: number, height = 34): Picture {
  // A stroke lies half on each side of its path. With width 3 the path starts at 1.5 and is 41
  // wide, so the outline fills exactly 0 to 44.
  const half = width / 2;
  return picture(
    key,
    44,
    height,
    () =>
      `<rect x="${half}" y="${half}" width="${44 - width}" height="${height - width}" rx="${13}" fill="none" stroke="${color}" stroke-width="${width}"/>`,
  );
}

/** One segment of a stepped bar, rounded at the bar's ends. */
function step(key: string, left: boolean, right: boolean, height: number): Picture {
  return picture(key, 48, height, () => {
    // An end that isn't rounded runs 16 past the picture and is clipped, which takes its corners
    // of radius 12 out of sight. A middle segment is drawn from -16 to 64 and cut to 0 to 48, so
    // neighbours meet without a seam in the gloss.
    const over = 16;
    const box = { x: left ? 0 : -over, y: 0, width: 48 + (left ? 0 : over) + (right ? 0 : over), height };
    return `<clipPath id="step"><rect width="48" height="${height}"/></clipPath><g clip-path="url(#step)">${fill(box, 12, palette.green)}</g>`;
  });
}

/**
 * The number in the key tells which ends are round: 0 both, 1 left, 2 right, 3 neither.
 */
const steps = (height: number, suffix: string) => [
  step(`dp_progress_0${suffix}`, true, true, height),
  step(`dp_progress_1${suffix}`, true, false, height),
  step(`dp_progress_2${suffix}`, false, true, height),
  step(`dp_progress_3${suffix}`, false, false, height),
];

export const barPictures: BundleSource[] = [
  {
    bundle: 'discreteprogress',
    pictures: [
      bar('progress_bar_red', ['#ff8a80', '#e23c3c']),
      bar('progress_bar_orange', orange),
      bar('progress_bar_blue', palette.blue),
      picture('dp_background', 44, 34, () => groove(whole, 14)),
      picture('dp_background_small', 44, 26, () => groove({ ...whole, height: 26 }, 12)),
      ring('dp_stroke', '#ffffff', 3),
      ring('dp_stroke_small', '#ffffff', 3, 26),
      ring('progress_white_stroke', '#ffffff', 4),
      ...steps(34, ''),
      ...steps(26, '_small'),
    ],
  },
];
