import { coins, stall } from '../../art/market';
import { at, on } from '../../art/scene';
import { arch, block } from '../../art/stones';
import { board, log } from '../../art/wood';
import { sleepingDragon } from '../../skeletons/people/sleepingDragon';
import type { Family } from '../family';

/** Soot-black rock of the dragon's den. */
const DARK = ({ l }: { l: number }) => ({ h: 255, s: 0.16, l: l * 0.72 });

/** Buildings that never merge: market stalls, the den, ruins; and special offers that pass by. */
export const places: Family[] = [
  {
    code: 'fruitshop',
    stages: [
      [
        'Fruit Market',
        [
          at(stall(132, '#ff5f5f'), 0, 0),
          on('red-apple', -42, 38, 30),
          on('pineapple', -14, 38, 40, { rotate: -24 }),
          on('grapes', 16, 38, 34),
          on('pear', 44, 38, 32),
          at('basket', 76, -10, 40),
          at('melon', -74, -8, 36),
        ],
      ],
    ],
  },
  {
    code: 'resourceshop',
    stages: [
      [
        "Builders' Market",
        [
          at(stall(132, '#3f8fe8'), 0, 0),
          on(log(42), -38, 38),
          on('hammer', 2, 38, 38),
          on('brick', 40, 38, 32),
          at(board(50), -72, -6),
          on(board(50), -70, 6),
          at('toolbox', 76, -10, 42),
        ],
      ],
    ],
  },
  {
    code: 'discountshop',
    stages: [
      [
        'Discount Market',
        [
          at(stall(132, '#9a5cf0'), 0, 0),
          on('amphora', -42, 38, 36),
          on('diya-lamp', -6, 38, 40),
          on('crystal-ball', 36, 38, 36),
          at('label', 78, -8, 44),
          at('package', -74, -10, 42),
        ],
      ],
    ],
  },
  {
    code: 'dragonmine',
    stages: [
      [
        "Dragon's Den",
        [
          at('rock', -100, 12, 112, { recolour: DARK }),
          at('rock', 100, 10, 116, { flip: true, recolour: DARK }),
          at('rock', -44, 16, 170, { recolour: DARK }),
          at('rock', 44, 15, 176, { flip: true, recolour: DARK }),
          on('hole', 0, 2, 136, { stretch: { y: 1.2 } }),
          on(arch(148, 126, '#8486a6'), 0, 2),
          on({ width: 480, height: 250, svg: sleepingDragon }, 2, 16, 158),
          on('fire', -92, 74, 40),
          on('fire', 92, 76, 40),
          at(coins(4, 42), 76, -22),
          at(coins(2, 38), 46, -32),
          at('skull', -76, -24, 40),
          at('bone', -42, -34, 38),
        ],
      ],
    ],
  },
  {
    code: 'decorator',
    stages: [
      [
        'Old Statue',
        [
          at(block(150, 26, '#c3c6d6'), 0, -4),
          on(block(112, 22, '#d3d6e4'), 0, 18),
          on('moai', 0, 38, 128),
          on('herb', 44, 40, 44),
          at('blossom', -84, -8, 40),
          at('tulip', 82, -6, 40),
        ],
      ],
    ],
  },
  { code: 'specialoffer', stages: [['Special Offer']] },
  {
    code: 'dishes',
    stages: [
      'Ice Cream',
      'Cookies',
      'Gingerbread',
      'Croissant',
      'Caramel Pie',
      'Baked Apple',
      'Apple Jam',
      'Caramel Apple',
      'Apple Pie',
      'Strawberry Juice',
      'Strawberry Cake',
      'Island Salad',
      'Bubble Gum',
      'Granola',
      'Strawberry Pie',
      'Mushroom Snacks',
      'Mint Cookies',
      'Fruit Platter',
      'Forest Stew',
      'Harvest Feast',
    ].map((name) => [name]),
  },
];
