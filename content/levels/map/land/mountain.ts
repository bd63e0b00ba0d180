import type { Drawn } from '../../../art/scene';
import { lighten } from '../../../draw/colors';
import { linear } from '../../../draw/gradients';
import type { Shade } from '../../../draw/palette';

/** Draws a mountain with a snowy top. Its right side lies in the shadow. */
export const mountain = ([light, dark]: Shade, foot: string): Drawn => ({
  width: 260,
  height: 220,
  svg: () =>
    `<path d="M-130 0Q-128 -28 -104 -52L-78 -96Q-66 -112 -52 -124L-20 -196Q-2 -226 16 -198L48 -136Q62 -124 70 -104L100 -56Q126 -30 130 0Q0 26 -130 0Z" fill="${linear(20, [lighten(light, 0.15), light])}"/>` +
    `<path d="M0 -212Q8 -212 16 -198L48 -136Q62 -124 70 -104L100 -56Q126 -30 130 0Q70 13 10 13Q34 -20 14 -54Q-4 -84 20 -118Q30 -150 0 -212Z" fill="${dark}" opacity=".75"/>` +
    '<path d="M-20 -196Q-2 -226 16 -198L42 -147Q34 -134 24 -146Q14 -130 4 -146Q-6 -126 -18 -142Q-30 -126 -45 -139Z" fill="#fff"/>' +
    '<path d="M0 -212Q8 -212 16 -198L42 -147Q34 -134 24 -146Q18 -138 12 -138Q20 -160 0 -212Z" fill="#c9dcef"/>' +
    `<path d="M-130 0Q-118 -22 -92 -14Q-70 -34 -44 -16Q-14 -32 12 -14Q44 -34 70 -14Q108 -26 130 0Q0 26 -130 0Z" fill="${foot}"/>`,
});
