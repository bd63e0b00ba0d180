/*
 * Draws headgear to fit the skull in faces.ts, which is 90 units wide to each side and reaches up
 * to y -338. Each factory has default colors and derives its lights and shadows from them, so one
 * argument recolors a whole piece of cloth or metal. Shapes are joined from back to front: first
 * the body of the hat, then the band or brim that covers its lower edge, then jewels and gloss.
 * Changing that order would bring hidden edges to the front.
 */
import { darken, lighten } from '../../draw/colors';
import { horizontal, radial, vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { ball, form, round, shine, stroke } from './shapes';

/** The builder's helmet with its ridge and peak. */
export const buildersHelmet =
  (color = '#ffc21f'): Draw =>
  () =>
    form('M-92 -290Q-92 -384 4 -388Q100 -384 98 -290Q0 -312 -92 -290', color) +
    form('M-22 -306Q-26 -398 4 -402Q36 -398 34 -306', lighten(color, 0.18), 0.14) +
    `<path d="M-104 -288Q-104 -306 -84 -306Q0 -322 92 -306Q128 -300 128 -286Q128 -274 100 -280Q0 -296 -84 -278Q-104 -274 -104 -288Z" fill="${vertical(lighten(color, 0.35), color, darken(color, 0.22))}"/>` +
    shine(-52, -346, 13, 28, 28, 0.5);

/** The iron pot that a hog rider wears, with goggles and a feather. */
export const riderHelmet =
  (color = '#5f8f4e', feather = '#ff5468'): Draw =>
  () =>
    form(`M-78 -366Q-120 -420 -92 -452Q-42 -446 -40 -386`, feather, 0.24) +
    stroke('M-86 -442Q-78 -404 -56 -376', lighten(feather, 0.5), 5, 0.8) +
    form('M-94 -284Q-96 -384 2 -386Q100 -384 98 -284Q0 -304 -94 -284', color) +
    `<path d="M-100 -296Q0 -322 102 -296L102 -274Q0 -298 -100 -274Z" fill="${vertical(lighten(color, 0.3), darken(color, 0.2))}"/>` +
    [-78, -40, 44, 82]
      .map((x) => `<circle cx="${x}" cy="${-292 - (80 - Math.abs(x)) * 0.1}" r="5" fill="#ffe9a8"/>`)
      .join('') +
    shine(-48, -346, 13, 26, 28, 0.35);

/**
 * The brim reaches further out than the dome and is painted over its lower edge. The glass of the
 * lamp sits 3 units right of its casing, which leaves a grey ring 10 units wide on the left and 4
 * on the right, so the lamp seems to point where the face looks. The lamp's colors are fixed and
 * don't follow `color`.
 */
export const minersHelmet =
  (color = '#e0593a'): Draw =>
  () =>
    form('M-92 -288Q-92 -378 4 -382Q100 -378 98 -288Q0 -308 -92 -288', color) +
    `<path d="M-104 -286Q0 -322 112 -292Q122 -280 106 -276Q0 -300 -98 -274Q-108 -276 -104 -286Z" fill="${vertical(lighten(color, 0.3), darken(color, 0.2))}"/>` +
    `<circle cx="34" cy="-334" r="26" fill="${round('#8b93a8')}"/><circle cx="37" cy="-333" r="19" fill="${radial(['#ffffff', '#fff3a0', '#ffc93c'])}"/>` +
    shine(-52, -342, 12, 24, 28, 0.45);

/** A crown on snow-white hair. */
export const crown =
  (gold = '#ffc93c'): Draw =>
  () =>
    form('M-72 -300L-86 -386L-44 -350L2 -408L50 -350L92 -386L78 -300Q4 -326 -72 -300', gold, 0.26) +
    `<path d="M-76 -312Q2 -340 82 -312L79 -292Q2 -320 -73 -292Z" fill="${horizontal(lighten(gold, 0.4), gold, darken(gold, 0.2))}"/>` +
    ball(2, -412, 11, 11, '#ff5468') +
    ball(-86, -390, 9, 9, '#62c3ff') +
    ball(92, -390, 9, 9, '#62c3ff') +
    `<ellipse cx="2" cy="-352" rx="11" ry="14" fill="${round('#ff5468')}"/>`;

/** A witch's hat whose tip hangs over. */
export const witchHat =
  (color = '#7b3fd1', band = '#ffd24a'): Draw =>
  () =>
    form(
      'M-66 -306Q-48 -352 -56 -374Q-64 -396 -106 -380Q-68 -418 -18 -394Q40 -366 74 -306Q4 -332 -66 -306',
      color,
      0.24,
    ) +
    stroke('M-34 -378Q-26 -362 -34 -344M18 -372Q30 -360 36 -346', darken(color, 0.35), 5, 0.35) +
    `<path d="M-66 -328Q2 -354 70 -328L78 -300Q2 -326 -70 -300Z" fill="${vertical(lighten(band, 0.4), band)}"/>` +
    `<path d="M-138 -284Q-130 -306 -72 -304Q4 -330 80 -304Q140 -306 146 -284Q120 -268 84 -278Q2 -300 -80 -278Q-116 -268 -138 -284Z" fill="${vertical(lighten(color, 0.26), darken(color, 0.14))}"/>`;

/** A ring of leaves and small flowers. */
export const leafCrown =
  (leaf = '#58b847'): Draw =>
  () =>
    [-84, -58, -30, 0, 30, 58, 84]
      .map((x, index) => {
        // The wreath sinks towards the sides as if it ran around the head: the middle leaf is at y
        // -318, the outer ones at about -293. The flowers below use a flatter slope of 0.25.
        const y = -318 + Math.abs(x) * 0.3;
        // Fans the leaves out: the middle one stands upright, and the outer ones at x -84 and 84
        // lean 42 degrees to their own side.
        const turn = x * 0.5;
        // A leaf runs from 8 units below its pivot to 40 above it, so turning swings the tip and
        // leaves the foot on the ring. Even and odd leaves differ in shade, because neighbours
        // overlap and would melt together in one color. The flowers are joined afterwards and lie
        // on top.
        return `<path d="M${x} ${y + 8}Q${x - 24} ${y - 18} ${x} ${y - 40}Q${x + 24} ${y - 18} ${x} ${y + 8}Z" fill="${vertical(lighten(leaf, 0.4), index % 2 ? leaf : darken(leaf, 0.1))}" transform="rotate(${turn} ${x} ${y})"/>`;
      })
      .join('') +
    [-44, 16, 70]
      .map(
        (x) =>
          ball(x, -312 + Math.abs(x) * 0.25, 10, 10, '#ff8ab0') + ball(x, -312 + Math.abs(x) * 0.25, 4, 4, '#fff0a0'),
      )
      .join('');

/** An open knight's helmet with a plume. The face looks out below the visor. */
export const knightHelmet =
  (steel = '#a9b8d4', plume = '#ff5468'): Draw =>
  () =>
    form('M-20 -380Q-40 -452 -104 -440Q-150 -424 -148 -352Q-122 -392 -84 -384Q-50 -380 -20 -362', plume, 0.24) +
    stroke('M-124 -388Q-98 -420 -52 -404', lighten(plume, 0.45), 6, 0.7) +
    form(
      'M-98 -196Q-112 -388 4 -390Q112 -388 100 -284L78 -292Q70 -316 2 -318Q-64 -314 -66 -262Q-66 -220 -52 -196Q-76 -182 -98 -196',
      steel,
    ) +
    `<path d="M-78 -316Q-70 -372 6 -374Q96 -372 112 -306Q60 -334 6 -336Q-50 -336 -78 -316Z" fill="${vertical(lighten(steel, 0.6), steel)}"/>` +
    stroke('M-30 -346Q6 -354 44 -348M-10 -332L20 -332', darken(steel, 0.4), 5, 0.6) +
    `<circle cx="-74" cy="-300" r="11" fill="${round('#ffd24a')}"/>`;

/**
 * The tube widens slightly towards the top, from about 55 units on each side to about 61. The band
 * has to come before the brim, which covers the band's lower edge. The brim spreads to about 97 on
 * each side, a little more than the skull.
 */
export const topHat =
  (color = '#2f3f78', band = '#ffd24a'): Draw =>
  () =>
    form('M-54 -316L-60 -418Q0 -436 62 -418L56 -316Q0 -332 -54 -316', color, 0.24) +
    `<path d="M-56 -346Q0 -364 58 -346L56 -318Q0 -336 -54 -318Z" fill="${vertical(lighten(band, 0.4), band)}"/>` +
    `<path d="M-96 -312Q-88 -326 -56 -324Q0 -342 58 -324Q92 -326 98 -312Q88 -300 58 -304Q0 -322 -56 -304Q-88 -300 -96 -312Z" fill="${vertical(lighten(color, 0.3), darken(color, 0.2))}"/>`;

/**
 * Three darker strokes across the cloth suggest the folds. The feather comes next and the jewel
 * last, because its golden setting overlaps the foot of the feather and seems to hold it. Setting
 * and stone share one center and differ by 6 units in both radii, which leaves an even golden rim.
 * `jewel` colors the stone alone.
 */
export const turban =
  (color = '#ff8f3c', jewel = '#5fd6ff'): Draw =>
  () =>
    form('M-96 -292Q-108 -380 0 -396Q108 -380 100 -292Q0 -324 -96 -292', color) +
    stroke('M-88 -316Q-20 -392 60 -372M-92 -298Q-10 -366 92 -326M40 -384Q84 -360 96 -312', darken(color, 0.3), 5, 0.4) +
    form('M14 -372Q-6 -420 20 -446Q44 -420 30 -372', '#fff4dc', 0.1) +
    `<ellipse cx="20" cy="-356" rx="15" ry="18" fill="${round('#ffd24a')}"/><ellipse cx="20" cy="-356" rx="9" ry="12" fill="${round(jewel)}"/>`;
