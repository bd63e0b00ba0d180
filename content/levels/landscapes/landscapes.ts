import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { contactShadow } from '../../draw/shadows';

interface Landscape {
  sky: readonly [string, string, string];
  /** Colours of the hills, the farthest first. */
  hills: readonly [Shade, Shade, Shade];
  cloud: string;
  trees: readonly string[];
  flowers: readonly string[];
}

/** Backgrounds of regular, hard and bonus levels. */
export const landscapes: Record<string, Landscape> = {
  game_background: {
    sky: ['#4fc0ec', '#a5e4f5', '#e4f8e4'],
    hills: [['#bfe9a4', '#98d67c'], palette.grass, ['#8fd64c', '#5fae2f']],
    cloud: '#ffffff',
    trees: ['deciduous-tree', 'evergreen-tree', 'deciduous-tree'],
    flowers: ['tulip', 'sunflower', 'blossom', 'mushroom'],
  },
  game_background_hard: {
    sky: ['#5f55b5', '#b57fc4', '#ffc39a'],
    hills: [
      ['#a98bd6', '#8a6fc4'],
      ['#8f7fd6', '#6d5fba'],
      ['#6f62bd', '#4c4294'],
    ],
    cloud: '#ffd9d2',
    trees: ['evergreen-tree', 'rock', 'evergreen-tree'],
    flowers: ['mushroom', 'rock', 'wilted-flower', 'rock'],
  },
  game_background_bonus: {
    sky: ['#ffb86b', '#ffdc95', '#fff3cf'],
    hills: [['#ffe08a', '#fbc95c'], palette.gold, ['#f7b13c', '#d98a1f']],
    cloud: '#fff7e2',
    trees: ['palm-tree', 'cactus', 'palm-tree'],
    flowers: ['hibiscus', 'gem-stone', 'sunflower', 'gem-stone'],
  },
};

const drawCloud = (x: number, y: number, scale: number, color: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})" fill="${vertical({ color, opacity: 0.95 }, { color, opacity: 0.55 })}">` +
  '<path d="M-100 40a36 36 0 0 1 6-71a58 58 0 0 1 104-26a44 44 0 0 1 70 30a34 34 0 0 1 14 67Z"/></g>';

const grow = (names: readonly string[], places: readonly (readonly [x: number, y: number, size: number])[]) =>
  places
    .map(([x, y, size], index) => contactShadow(x, y - 4, size) + emoji(names[index % names.length]!, { x, y, size }))
    .join('');

/**
 * Draws hills below the sky. Portrait screens show the middle half of the width, and landscape screens the middle half
 * of the height, so each part has its own plants.
 */
export function drawLandscape({ sky, hills, cloud, trees, flowers }: Landscape): string {
  const hill = (path: string, shade: Shade) => `<path d="${path}V1400H0Z" fill="${vertical(...shade)}"/>`;
  return (
    `<rect width="1400" height="1400" fill="${vertical(...sky)}"/>` +
    `<circle cx="700" cy="430" r="620" fill="${radial([
      { color: '#fff', opacity: 0.5 },
      { color: '#fff', opacity: 0 },
    ])}"/>` +
    [
      [170, 470, 1.15],
      [1240, 560, 1.3],
      [420, 150, 0.9],
      [930, 250, 1.1],
      [1060, 90, 0.8],
    ]
      .map(([x, y, scale]) => drawCloud(x!, y!, scale!, cloud))
      .join('') +
    hill('M0 800Q200 690 430 790T880 770T1400 760', hills[0]) +
    grow(trees, [
      [60, 800, 120],
      [1330, 800, 130],
      [1225, 812, 90],
      [190, 800, 84],
    ]) +
    hill('M0 900Q350 780 700 900T1400 860', hills[1]) +
    grow(trees, [
      [95, 960, 210],
      [1300, 970, 230],
      [285, 930, 130],
    ]) +
    grow(flowers, [
      [210, 1010, 62],
      [1150, 985, 66],
      [1200, 1010, 50],
      [40, 1030, 56],
    ]) +
    hill('M0 1120Q400 1010 800 1110T1400 1080', hills[2]) +
    grow(flowers, [
      [440, 1180, 84],
      [980, 1190, 90],
      [910, 1330, 72],
      [510, 1320, 70],
      [130, 1180, 90],
      [1270, 1170, 90],
    ])
  );
}
