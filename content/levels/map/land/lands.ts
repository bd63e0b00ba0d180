import { at } from '../../../art/scene';
import { turnHue, within } from '../../../draw/colors';
import { palette } from '../../../draw/palette';
import type { Land } from './Land';
import { mountain } from './mountain';

const rocks = mountain(['#b98a63', '#6f4a36'], palette.grass[1]);
const icyRocks = mountain(['#a9bfd8', '#5f7da3'], '#e6f2fb');
const snowy = { recolour: within(60, 180, ({ l }) => ({ h: 205, s: 0.45, l: 0.5 + 0.5 * l })) };
const blueRoofs = { recolour: within(320, 20, turnHue(225)) };
const blooming = { recolour: within(60, 170, turnHue(-145, { saturation: 1.3, lightness: 1.35 })) };

/** The lands of the episodes, in turn. */
export const lands: Record<'meadow' | 'winter', Land> = {
  meadow: {
    ground: palette.grass,
    spots: ['#b9ea6e', '#7cc83e'],
    grass: '#6bb533',
    beach: palette.beach[0],
    cliff: palette.cliff,
    road: ['#f4dfa4', '#c9a45f'],
    water: palette.sea,
    shadow: '#2c4a1a',
    landmarks: [
      at('house-with-garden', -185, 425, 165),
      at('ewe', -85, 560, 58),
      at('ewe', -290, 560, 52),
      at('hut', 165, 720, 130),
      at('fire', 78, 706, 42),
      at('wood', 242, 690, 54),
      at('swan', -350, 1040, 62, { shadow: 0 }),
      at('duck', -275, 1016, 40, { shadow: 0 }),
      at('fountain', 130, 1380, 120),
      at('castle', -170, 1650, 230),
      at('rabbit', 230, 1440, 60),
      at('ferris-wheel', 400, 560, 230),
      at(rocks, 400, 1590, 300),
      at(rocks, 300, 1500, 190),
      at(rocks, -400, 1330, 260),
    ],
    trees: ['deciduous-tree', 'evergreen-tree', 'deciduous-tree', 'deciduous-tree', ['deciduous-tree', blooming]],
    flowers: ['tulip', 'sunflower', 'blossom', 'mushroom', 'hibiscus', 'herb'],
  },
  winter: {
    ground: ['#f7fcff', '#d5e8f6'],
    spots: ['#ffffff', '#c3dcef'],
    grass: '#a9c8e0',
    beach: '#bfe0f2',
    cliff: ['#9cc0dc', '#5f86ad'],
    road: ['#e9d6b4', '#a9b9cc'],
    water: ['#a9e6f7', '#4d9fd0'],
    shadow: '#3d5a80',
    landmarks: [
      at('hut', -185, 425, 150),
      at('snowman', -80, 570, 90),
      at('sled', -290, 560, 70),
      at('christmas-tree', 170, 715, 170),
      at('wrapped-gift', 86, 700, 46),
      at('wrapped-gift', 244, 690, 54),
      at('penguin', -395, 1030, 60),
      at('penguin', -345, 1010, 52),
      at('seal', -270, 1030, 66),
      at('deer', 110, 1385, 96),
      at('deer', 190, 1350, 84, { flip: true }),
      at('castle', -170, 1650, 230, blueRoofs),
      at('skier', 230, 1440, 84),
      at(icyRocks, 400, 560, 300),
      at(icyRocks, 400, 1590, 300),
      at(icyRocks, 300, 1500, 190),
      at(icyRocks, -400, 1330, 260),
    ],
    trees: [['evergreen-tree', snowy], ['evergreen-tree', snowy], 'evergreen-tree', ['deciduous-tree', snowy]],
    flowers: ['rock', 'ice', 'rock', 'wood'],
  },
};
