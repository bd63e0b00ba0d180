import { vertical } from '../../../../content/draw/gradients';
import type { BundleSource } from '../../../../content/source';

const STONE = 108;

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

interface Landscape {
  sky: readonly [string, string];
  hills: readonly [string, string];
}

/** Backgrounds of regular, hard and bonus levels. */
const landscapes: Record<string, Landscape> = {
  game_background: { sky: ['#9fe3ee', '#86cf45'], hills: ['#a9e05a', '#86cf45'] },
  game_background_hard: { sky: ['#7b6fc9', '#f2a68a'], hills: ['#8f7fd6', '#5f54a8'] },
  game_background_bonus: { sky: ['#ffe9a8', '#ffb46b'], hills: ['#ffd34f', '#f2a92c'] },
};

const drawLandscape = ({ sky, hills }: Landscape) =>
  `<rect width="1400" height="1400" fill="${vertical(...sky)}"/>` +
  `<path d="M0 900Q350 780 700 900T1400 860V1400H0Z" fill="${hills[0]}"/>` +
  `<path d="M0 1120Q400 1000 800 1110T1400 1080V1400H0Z" fill="${hills[1]}"/>`;

export const bundles: BundleSource[] = [
  {
    bundle: 'stones',
    pictures: Object.entries(colours).map(([letter, shades]) => ({
      key: `stone_${letter}`,
      width: STONE,
      height: STONE,
      svg: () => drawStone(shades),
    })),
  },
  ...Object.entries(landscapes).map(([bundle, landscape]) => ({
    bundle,
    images: [{ key: 'background', width: 1400, height: 1400, svg: () => drawLandscape(landscape) }],
  })),
];
