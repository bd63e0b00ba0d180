import { vertical } from '../../../../content/draw/gradients';
import type { BundleSource } from '../../../../content/source';
import { picture } from '../../../../content/ui/picture';
import { drawLandscape, landscapes } from './landscapes';
import { panels } from './panels';

const STONE = 108;
/** Stones are drawn larger than their cells, because small fields are enlarged. */
const DETAIL = 1.5;

export const colours: Record<string, [light: string, dark: string, edge: string]> = {
  r: ['#ff8b8b', '#e0453f', '#8f2320'],
  g: ['#b4ec74', '#55b52c', '#2f7a17'],
  b: ['#8ad6ff', '#2f8fe0', '#1f5f9e'],
  y: ['#ffe27a', '#f2a92c', '#a8661a'],
};

/** A rounded stone with a thick lower edge and a gloss, like the game's buttons. */
export const drawStone = ([light, dark, edge]: (typeof colours)[string]) =>
  `<rect x="6" y="10" width="96" height="94" rx="30" fill="${edge}"/>` +
  `<rect x="6" y="4" width="96" height="90" rx="30" fill="${vertical(light, dark)}"/>` +
  '<ellipse cx="42" cy="24" rx="24" ry="9" fill="#fff" fill-opacity=".55"/>';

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
      ...Object.entries(colours).map(([letter, shades]) =>
        picture(
          `stone_${letter}`,
          DETAIL * STONE,
          DETAIL * STONE,
          () => `<g transform="scale(${DETAIL})">${drawStone(shades)}${drawSign(letter, shades)}</g>`,
        ),
      ),
      ...panels,
    ],
  },
  ...Object.entries(landscapes).map(([bundle, landscape]) => ({
    bundle,
    images: [{ key: 'background', width: 1400, height: 1400, svg: () => drawLandscape(landscape), bleeds: true }],
  })),
];
