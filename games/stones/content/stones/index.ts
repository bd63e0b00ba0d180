import { colours, drawStone } from '../../../../content/levels/drawStone';
import type { BundleSource } from '../../../../content/source';
import { picture } from '../../../../content/ui/picture';
import { panels } from './panels';

const STONE = 108;
/** Stones are drawn larger than their cells, because small fields are enlarged. */
const DETAIL = 1.5;

/** Signs by colour, for players who can't tell the colours apart. */
const signs: Record<string, string> = {
  r: 'M0 19C-26 2 -23 -17 -10 -17C-4 -17 0 -12 0 -9C0 -12 4 -17 10 -17C23 -17 26 2 0 19Z',
  g: 'M0 -21L19 0L0 21L-19 0Z',
  b: 'M0 -22C9 -9 17 -2 17 7A17 15 0 0 1 -17 7C-17 -2 -9 -9 0 -22Z',
  y: 'M0 -21L6 -7L21 -6L10 4L13 19L0 11L-13 19L-10 4L-21 -6L-6 -7Z',
};
const drawSign = (letter: string, [light, , edge]: (typeof colours)[string]) => {
  const path = (fill: string, opacity: number, y = 0) =>
    `<path transform="translate(54 ${52 + y})" d="${signs[letter]}" fill="${fill}" stroke="${fill}" opacity="${opacity}"/>`;
  return `<g stroke-linejoin="round" stroke-width="4">${path(edge, 0.5, 3)}${path(light, 1)}${path('#fff', 0.5)}</g>`;
};

export const bundles: BundleSource[] = [
  {
    bundle: 'stones',
    pictures: [
      ...Object.entries(colours).map(([letter, shades]) => ({
        ...picture(
          `stone_${letter}`,
          DETAIL * STONE,
          DETAIL * STONE,
          () => `<g transform="scale(${DETAIL})">${drawStone(shades)}${drawSign(letter, shades)}</g>`,
        ),
        quality: 100,
      })),
      ...panels,
    ],
  },
];
