/*
 * Draws beards, moustaches and hair as one filled shape with a few strokes on top for strands and
 * gloss. The roots are fixed to the coordinates of the head, while `length` and `wide` move the
 * free ends, so a style can grow without coming off the face.
 */
import { darken, lighten } from '../../draw/colors';
import type { Draw } from '../rig/figure';
import { form, stroke } from './shapes';

/**
 * Strands are darker than the hair and mostly transparent, so they read as grooves in any color.
 */
const strands = (path: string, color: string): string => stroke(path, darken(color, 0.3), 4, 0.35);

/** A full beard from ear to ear; `length` is how far it hangs below the chin. */
export const beard =
  (color: string, length = 60): Draw =>
  () => {
    // Y grows downwards: the default length of 60 puts the tip around -112.
    const end = -172 + length;
    // Only the lower points use `end`, with uneven offsets that make the tips ragged. The strands
    // stop 20 to 38 units above it and stay inside the beard.
    return (
      form(
        `M-84 -246Q-92 -196 -68 -176Q-52 ${end - 30} -22 ${end - 8}Q4 ${end + 14} 22 ${end - 6}Q66 ${end - 34} 78 -178Q96 -206 88 -246Q74 -214 52 -212Q14 -226 -24 -212Q-62 -212 -84 -246`,
        color,
      ) +
      strands(
        `M-60 -200Q-50 -170 -38 ${end - 34}M-24 -192Q-18 -160 -8 ${end - 22}M22 -190Q22 -160 18 ${end - 20}M56 -198Q56 -170 46 ${end - 38}`,
        color,
      ) +
      stroke(`M-74 -206Q-72 -184 -58 -170`, lighten(color, 0.4), 6, 0.5)
    );
  };

/** Two tips that turn up. */
export const moustache =
  (color: string, wide = 1): Draw =>
  () => {
    // Stretches around x 20, the middle of the lip. At 1.5 the point -44 moves from -24 to -46,
    // while heights stay the same.
    const x = (value: number) => 20 + value * wide;
    // Lightened so that it stands out from a beard of the same color.
    return (
      form(
        `M20 -222Q${x(-26)} -228 ${x(-44)} -208Q${x(-56)} -198 ${x(-66)} -208Q${x(-62)} -184 ${x(-40)} -188Q${x(-12)} -192 20 -208Q${x(12)} -192 ${x(40)} -188Q${x(62)} -184 ${x(62)} -208Q${x(54)} -198 ${x(44)} -208Q${x(26)} -228 20 -222`,
        lighten(color, 0.1),
        0.16,
      ) + stroke(`M${x(-36)} -206Q${x(-20)} -212 ${x(-6)} -210`, lighten(color, 0.5), 4, 0.6)
    );
  };

/** Long hair that falls behind the shoulders. */
export const longHair =
  (color: string, length = 130): Draw =>
  () => {
    const end = -190 + length;
    // Darkened by 0.14 because it lies behind the head. The strands are darkened by 0.3 and so
    // still show on it.
    return (
      form(
        `M-60 -330Q-124 -306 -112 -220Q-124 -150 -104 ${end - 20}Q-76 ${end + 10} -50 ${end - 6}Q0 ${end + 8} 52 ${end - 8}Q88 ${end + 4} 104 ${end - 30}Q118 -160 102 -224Q110 -306 60 -330Q0 -350 -60 -330`,
        darken(color, 0.14),
      ) +
      strands(
        `M-92 -230Q-100 -160 -84 ${end - 20}M-66 -210Q-74 -150 -58 ${end - 14}M84 -220Q94 -160 82 ${end - 22}`,
        color,
      )
    );
  };

/** A fringe that is parted over the forehead. */
export const fringe =
  (color: string): Draw =>
  () =>
    form(
      'M-88 -204Q-112 -250 -92 -300Q-62 -352 6 -350Q76 -350 98 -296Q112 -250 94 -210Q92 -262 66 -290Q40 -312 22 -318Q-14 -282 -58 -276Q-84 -250 -88 -204',
      color,
    ) +
    stroke('M-80 -232Q-84 -262 -66 -288M-30 -296Q0 -306 14 -326M46 -318Q78 -296 90 -250', darken(color, 0.3), 4, 0.35) +
    stroke('M-56 -316Q-26 -338 10 -338', lighten(color, 0.5), 7, 0.5);

/** The long thin moustache of the seller. */
export const curledMoustache =
  (color: string): Draw =>
  () =>
    stroke('M18 -212Q-4 -220 -20 -208Q-38 -194 -46 -210M26 -212Q48 -220 60 -208Q76 -194 84 -210', color, 9);
