import { coins, stall } from '../../art/market';
import { at, on } from '../../art/scene';
import { arch, block } from '../../art/stones';
import { board, log } from '../../art/wood';
import { turnHue } from '../../draw/colors';
import type { Family } from '../family';

/** What stands on the island for good: markets, the den, ruins; and things that only pass through. */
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
          at('rock', -104, 10, 104, { recolour: turnHue(0, { lightness: 0.72 }) }),
          at('rock', 102, 8, 110, { flip: true, recolour: turnHue(0, { lightness: 0.72 }) }),
          at('rock', 0, 14, 236, { recolour: turnHue(0, { lightness: 0.8 }), stretch: { y: 0.86 } }),
          on('hole', 0, 6, 126, { stretch: { y: 1.1 } }),
          on(arch(136, 118, '#7d7f9c'), 0, 2),
          on('dragon', -4, 12, 104),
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
