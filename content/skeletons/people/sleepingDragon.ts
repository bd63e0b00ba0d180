/*
 * Paints one still picture of a dragon as a string of SVG markup, without parts or joints. The
 * pieces are joined from back to front, and this order makes the curled pose: shadow and spikes
 * first, then the body over the feet of the spikes, the wing and tail on top, and the head last.
 */
import { darken, lighten } from '../../draw/colors';
import { vertical } from '../../draw/gradients';
import { ball, form, limb, shine, stroke } from './shapes';

/**
 * Shared by several pieces, so that body, tail, paw and head keep one skin colour. The wing has
 * its own.
 */
const [SKIN, FRILL, HORN] = ['#3fbf8f', '#f0568c', '#ffc531'];

/** Spikes along the back, each with its position and direction. */
const spikes = () =>
  [
    [-62, -166, -16],
    [-8, -184, -6],
    [50, -186, 6],
    [104, -168, 20],
    [150, -132, 38],
  ]
    .map(
      ([x, y, turn]) =>
        `<path d="M-22 14Q-6 -12 0 -38Q10 -12 24 14Z" transform="translate(${x} ${y}) rotate(${turn})" fill="${vertical(lighten(FRILL, 0.2), FRILL)}"/>`,
    )
    .join('');

/**
 * The three ribs fan out from the root near (30, -66) and end close to the three tips of the
 * outline, so they must move with it.
 */
const wing = () =>
  form('M20 -60Q30 -190 130 -222Q126 -186 168 -170Q150 -140 178 -112Q136 -104 130 -70Q80 -40 20 -60', '#2b9c9c', 0.22) +
  stroke('M30 -66Q54 -160 128 -216M34 -64Q90 -130 164 -168M40 -62Q100 -96 174 -112', darken('#2b9c9c', 0.22), 6, 0.6);

/**
 * Faces left. Horns and frill come first, so that the skull covers their roots; the snout,
 * slightly lighter, overlaps the skull. The eye is a single downward curve, which reads as closed.
 */
const head = () =>
  form('M-112 -118Q-104 -170 -44 -186Q-66 -156 -74 -104', HORN) +
  form('M-168 -126Q-168 -184 -112 -208Q-130 -172 -128 -122', HORN) +
  form('M-92 -98Q-40 -122 -26 -92Q-46 -84 -40 -62Q-58 -58 -60 -40Q-86 -40 -98 -60', FRILL) +
  ball(-142, -78, 74, 60, SKIN) +
  ball(-206, -54, 56, 40, lighten(SKIN, 0.08)) +
  stroke('M-250 -40Q-206 -22 -158 -38', darken(SKIN, 0.4), 5) +
  stroke('M-170 -86Q-152 -70 -130 -84', darken(SKIN, 0.62), 7) +
  `<ellipse cx="-238" cy="-68" rx="6" ry="8" fill="${darken(SKIN, 0.45)}"/><ellipse cx="-212" cy="-74" rx="6" ry="8" fill="${darken(SKIN, 0.45)}"/>` +
  '<ellipse cx="-126" cy="-56" rx="17" ry="10" fill="#ff8f9c" opacity=".75"/>' +
  shine(-150, -116, 26, 9, -10, 0.4);

/**
 * `x` is the middle claw: -186 puts them at -208, -186 and -164, within the paw drawn just before.
 */
const claws = (x: number) =>
  [-22, 0, 22].map((step) => `<ellipse cx="${x + step}" cy="-2" rx="8" ry="7" fill="#fff3d0"/>`).join('');

/** Draws the dragon of the mine, curled up around (0, 0), where it lies. It is 470 wide and 220 high. */
export const sleepingDragon = (): string =>
  '<ellipse cx="-10" cy="8" rx="240" ry="24" fill="#2a1d38" opacity=".4"/>' +
  spikes() +
  form('M-150 -4Q-150 -150 10 -176Q176 -186 204 -70Q214 -4 150 0L-100 0Q-140 0 -150 -4', SKIN, 0.24) +
  wing() +
  limb('M186 -52Q236 2 130 4Q70 6 24 -4', SKIN, 42) +
  form('M36 -26Q-10 -44 -34 -4Q-6 20 36 14Q24 -6 36 -26', FRILL) +
  ball(-176, -10, 46, 17, darken(SKIN, 0.06)) +
  claws(-186) +
  head();
