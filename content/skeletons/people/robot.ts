/*
 * Draws what replaces the human face and chest detail in the robot's look, in the coordinates of
 * person(). Eyes and mouths are tables of drawings by name, of which one shows at a time; person()
 * rests both on `open`, and movements pick others by name, so the keys must stay as they are.
 */
import { darken, lighten } from '../../draw/colors';
import { radial, vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { ball, form, limb, shine, stroke } from './shapes';

const STEEL = '#9fb6d8';
const GLASS = '#263a63';

/** A riveted head with a window instead of a face. */
export const robotHead: Draw = () =>
  limb('M-20 -342Q-26 -372 -18 -388', '#7a8fb5', 8) +
  ball(-18, -396, 13, 13, '#ff5468') +
  ball(-92, -252, 18, 26, '#ffb43c') +
  form('M-84 -318Q-92 -190 -70 -178Q4 -164 80 -178Q102 -190 92 -318Q84 -344 4 -344Q-76 -344 -84 -318', STEEL, 0.3) +
  `<rect x="-46" y="-302" width="124" height="84" rx="34" fill="${vertical(darken(GLASS, 0.2), GLASS)}"/>` +
  stroke('M-34 -276Q-30 -292 -10 -294', '#fff', 6, 0.35) +
  [-70, 84].map((x) => ball(x, -194, 5, 5, '#6d80a6')).join('') +
  shine(-62, -314, 10, 18, 30, 0.5);

/**
 * `height` is a vertical radius: 20 gives a lamp 40 units high, 4 a narrow slit for closed eyes.
 */
const lamp = (x: number, height: number): string =>
  `<ellipse cx="${x}" cy="-262" rx="14" ry="${height}" fill="${radial(['#ffffff', '#8ff4ff', '#2fc6f0'])}"/>`;

export const robotEyes: Record<string, Draw> = {
  open: () => lamp(-10, 20) + lamp(42, 20),
  closed: () => lamp(-10, 4) + lamp(42, 4),
  // The arcs are centred on x -10 and 42 like the lamps, so the eyes don't jump sideways when the
  // look changes.
  happy: () => stroke('M-24 -254Q-10 -282 4 -254M28 -254Q42 -282 56 -254', '#7feaff', 9),
};

/**
 * Grows evenly around y -200, so the mouth opens without moving. With height 14 the plate spans
 * -207 to -193 and the bars -205 to -195, which leaves a rim of 2 units above and below.
 */
const grille =
  (height: number): Draw =>
  () =>
    `<rect x="-14" y="${-200 - height / 2}" width="62" height="${height}" rx="7" fill="#3b4a78"/>` +
    [0, 14, 28]
      .map(
        (x) =>
          `<rect x="${x}" y="${-198 - height / 2}" width="5" height="${height - 4}" rx="2.5" fill="${lighten(STEEL, 0.3)}"/>`,
      )
      .join('');

export const robotMouths: Record<string, Draw> = {
  open: grille(14),
  talk: grille(20),
  wide: grille(26),
  round: grille(17),
  sad: grille(9),
};

/** Rivets and a small gauge on the chest. */
export const gauge: Draw = () =>
  ball(4, -142, 25, 25, '#fff4dc') +
  stroke('M4 -142L16 -154', '#ff5468', 6) +
  stroke('M-12 -134A18 18 0 0 1 20 -134', '#55b52c', 5);
