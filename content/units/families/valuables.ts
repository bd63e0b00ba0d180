/*
 * Defines five unit families in one array, which the unit index spreads into its list. The `code`
 * of each one becomes both its bundle name and its key in the table of names, so it has to be
 * unique. Stages without a scene are legal: `wands` has none at all and contributes only names,
 * while `worker` gets pictures for its first four stages and none for the fifth. The scenes mix
 * named pictures, recoloured where needed, with shapes from the art helpers, which take their
 * colours as arguments.
 */
import { bottle } from '../../art/bottles';
import { bed } from '../../art/carts';
import { chest, sack } from '../../art/chests';
import { gem } from '../../art/crystals';
import { coins as pile } from '../../art/market';
import { pot } from '../../art/plants';
import { rainbow } from '../../art/rainbow';
import { at, on } from '../../art/scene';
import { block } from '../../art/stones';
import { dye } from '../../draw/colors';
import type { Family } from '../family';

/**
 * Used only for the Bent Copper, where `dye` turns it into a recolouring for the coin picture.
 */
const COPPER = '#c9824a';
/**
 * A finished recolouring, not a colour string like its neighbours, so it fits the `recolour`
 * option but not a colour argument. The gears of the Cog, the Mechanical Leg and the Robot Head
 * share this one value and thus keep the same metal.
 */
const BRASS = dye('#d9a04a', { saturation: 0.85, lightness: 0.76 });
/**
 * Passed to `gem` in each ruby scene except the Ruby Ring. The ring is a recoloured picture with
 * its own hue, so a new shade here has to be matched there by hand.
 */
const RUBY = '#ee2f4f';

/** Coins, gems, soldiers and the parts of the instant worker. */
export const valuables: Family[] = [
  {
    code: 'wands',
    stages: [['Recruit'], ['Spearman'], ['Archer'], ['Swordsman'], ['Captain'], ['Royal Champion']],
  },
  {
    code: 'coins',
    stages: [
      [
        'Bent Copper',
        [at('coin', 0, 0, 58, { recolour: dye(COPPER, { saturation: 0.8 }), rotate: -14, stretch: { y: 0.86 } })],
      ],
      ['Gold Coin', [at('coin', 0, 0, 74)]],
      ['Handful of Coins', [at(pile(3, 46), -20, 4), at(pile(2, 46), 24, -2)]],
      ['Coin Pouch', [at(sack(72, '#b5533c', '#ffc93c'), 0, 4), at(pile(2, 34), 44, -6), on('coin', 0, 22, 30)]],
      [
        'Pot of Gold',
        [
          on('coin', -22, 48, 40),
          on('coin', 22, 48, 40),
          on('coin', 0, 58, 44),
          at(pot(92, '#4a4f75'), 0, 0),
          at(pile(2, 36), 58, -8),
        ],
      ],
      [
        'Open Coffer',
        [
          at(chest(102, { body: '#a8563a', band: '#ffc93c', grain: 'planks' }, 3), 0, 4),
          at(pile(5, 40), -62, -4),
          at(pile(3, 40), 62, -6),
          at(pile(2, 40), 30, -14),
        ],
      ],
      [
        'Cart of Gold',
        [
          on(pile(4, 44), -30, 60),
          on(pile(6, 44), 0, 60),
          on(pile(4, 44), 32, 60),
          on(bed(124, 36, '#8a54e0'), 0, 30, undefined, { order: 2 }),
          on('wheel', -38, -6, 58, { order: 3, shadow: 0.9 }),
          on('wheel', 38, -6, 58, { order: 3, shadow: 0.9 }),
        ],
      ],
      [
        'Mountain of Gold',
        [
          at(pile(4, 46), -62, 4),
          at(pile(8, 50), -28, 6),
          at(pile(11, 52), 14, 8),
          at(pile(6, 48), 54, 2),
          at(pile(3, 46), -40, -12),
          at(pile(4, 46), 0, -14),
          at(pile(2, 44), 40, -14),
          on('crown', 14, 130, 54),
        ],
      ],
    ],
  },
  {
    code: 'rubies',
    stages: [
      ['Ruby Splinter', [at(gem(36, RUBY), 0, 0, undefined, { rotate: 20 })]],
      ['Small Ruby', [at(gem(64, RUBY), 0, 0)]],
      ['Three Rubies', [at(gem(52, RUBY), -26, 6), at(gem(52, RUBY), 26, 4), at(gem(56, RUBY), 0, -10)]],
      [
        'Ruby Ring',
        [
          at('ring', 0, 0, 104, {
            // Tells the parts of the ring apart by saturation. Vivid colours above 0.5 only change
            // their hue to red, so their shading stays. The rest, including exactly 0.5, becomes
            // strongly saturated gold and slightly darker: a dull tone with s 0.1 and l 0.8 turns
            // into h 44, s 0.9, l 0.76. Setting the saturation is necessary here, because a new
            // hue alone would hardly show on grey.
            recolour: ({ s, l }) => (s > 0.5 ? { h: 350, s, l } : { h: 44, s: 0.9, l: l * 0.95 }),
          }),
          on('sparkles', 36, 62, 40),
        ],
      ],
      [
        'Bowl of Rubies',
        [
          on(gem(44, RUBY), -32, 46),
          on(gem(44, RUBY), 32, 46),
          on(gem(56, RUBY), 0, 50),
          at(pot(110, '#ffc93c'), 0, 0, undefined, { stretch: { y: 0.8 } }),
        ],
      ],
      [
        'Heart of the Mountain',
        [
          at(block(96, 26, '#ffd36b'), 0, 0),
          on(block(70, 20, '#fff0d0'), 0, 24),
          on(gem(116, RUBY), 0, 42),
          on('sparkles', 50, 104, 46),
          at(gem(28, RUBY), -62, -10),
          at(gem(28, RUBY), 62, -12),
        ],
      ],
    ],
  },
  {
    code: 'worker',
    stages: [
      ['Cog', [at('gear', 0, 0, 72, { recolour: BRASS }), at('nut-and-bolt', 36, -8, 36)]],
      ['Mechanical Leg', [at('mechanical-leg', 0, 0, 92), at('gear', -36, -8, 34, { recolour: BRASS })]],
      ['Mechanical Arm', [at('mechanical-arm', 4, 0, 98), at('carpentry-saw', -42, -10, 48, { flip: true })]],
      [
        'Robot Head',
        [
          at('gear', -44, 6, 44, { recolour: BRASS }),
          at('robot', 0, 0, 104),
          on('rescue-workers-helmet', 0, 72, 66, { recolour: dye('#ffc93c') }),
        ],
      ],
      ['Mechanical Worker'],
    ],
  },
  {
    code: 'crystal',
    stages: [
      ['Drop of Rainbow', [at(bottle(44), 0, 0), on('bubbles', 26, 44, 30)]],
      ['Flask of Rainbow', [at(bottle(66), 0, 0), on('sparkles', 34, 62, 34)]],
      ['Twin Bottles', [at(bottle(62), -34, 6), at(bottle(72, { gold: true }), 26, 0), on('star', 26, 20, 32)]],
      [
        'Liquid Rainbow',
        [
          on(rainbow(150), 0, 78, undefined, { order: 0 }),
          at(bottle(46), -60, -4),
          at(bottle(46), 60, -6),
          at(bottle(100, { gold: true }), 0, 0),
          on('crown', 0, 138, 46),
        ],
      ],
    ],
  },
];
