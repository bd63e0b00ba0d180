/*
 * Draws the heads of a bear and a troll as SVG markup. The factories take a color and return a
 * Draw that builds its shapes when called, with later shapes covering earlier ones. Nose and tusks
 * are separate drawings, so a figure can layer them apart from the head.
 */
import { darken, lighten, mix } from '../../draw/colors';
import type { Draw } from '../rig/figure';
import { ball, form, shine, stroke } from './shapes';

/** Heads of characters that aren't human. Human eyes fit them. */

export const bearHead =
  (fur: string): Draw =>
  () =>
    [-74, 82]
      .map((x) => ball(x, -322, 30, 30, darken(fur, 0.08)) + ball(x, -318, 17, 17, mix(fur, '#ffc49a', 0.55)))
      .join('') +
    ball(2, -250, 104, 92, fur) +
    ball(22, -212, 52, 40, mix(fur, '#ffe3c0', 0.72)) +
    stroke('M-88 -220l-14 8M-86 -204l-10 12', darken(fur, 0.3), 5, 0.4);

/**
 * The highlight sits 6 units left of the middle and 5 above it, so it has to follow when the nose
 * is moved.
 */
export const bearNose: Draw = () => ball(26, -236, 22, 15, '#3d2430') + shine(20, -241, 8, 4, -10, 0.7);

/** A broad jaw with two tusks that stand out of it. */
export const trollHead =
  (skin: string): Draw =>
  () =>
    form('M-84 -262Q-116 -300 -150 -292Q-146 -244 -86 -226', skin, 0.14) +
    form('M-92 -258Q-112 -282 -134 -282Q-128 -250 -92 -240', mix(skin, '#d2495a', 0.4), 0.08) +
    form('M-96 -262Q-92 -346 4 -346Q96 -346 100 -262Q124 -206 84 -178Q8 -150 -72 -176Q-116 -204 -96 -262', skin) +
    [-58, -40, 74]
      .map(
        (x, index) =>
          `<circle cx="${x}" cy="${-318 + index * 9}" r="${7 - index}" fill="${darken(skin, 0.2)}" opacity=".5"/>`,
      )
      .join('');

/**
 * The index makes the tusks lean apart: the tips are at x -18 and 66, over bases around -16 and
 * 58.
 */
export const trollTusks: Draw = () =>
  [-16, 58]
    .map(
      (x, index) =>
        `<path d="M${x - 9} -182Q${x - (index ? -6 : 10)} -206 ${x + (index ? 8 : -2)} -222Q${x + 14} -200 ${x + 10} -182Z" fill="${lighten('#fff0c8', 0.3)}" stroke="#d9b98a" stroke-width="2"/>`,
    )
    .join('');

/** A tuft of moss, the hair of trolls. */
export const tuft =
  (color: string): Draw =>
  () =>
    form(
      'M-30 -330Q-60 -372 -40 -398Q-24 -372 -12 -374Q-14 -414 14 -424Q16 -386 30 -378Q44 -404 62 -396Q60 -356 40 -330Q4 -342 -30 -330',
      color,
      0.26,
    );
