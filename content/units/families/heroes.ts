/*
 * Lists seven hero families as plain data, from two stages for the shortest to eleven for the
 * longest. A stage is a name followed by the things that make up its picture, and the last stage
 * of each family, the hero, has a name and no things. Most pictures are assembled from ordinary
 * named images, which the shared dyes tie together into one colour scheme per hero. Precious items
 * also pass through a helper that puts a cushion, stump or slab at the front of their list.
 * Everything is built when the module loads, so dyes and stands have to be declared before the
 * list.
 */
import { at, on, type Thing } from '../../art/scene';
import { block } from '../../art/stones';
import { dye, turnHue } from '../../draw/colors';
import type { Family } from '../family';

/**
 * Used for the troll's golden tooth. The royal ring can't use a single dye, because its stone and
 * its metal need different colours: its own recolour turns a colour with saturation 0.7 into hue
 * 350 and keeps the rest, while one with saturation 0.3 becomes hue 44 with saturation 0.9.
 * Lightness stays as it was in both cases, which preserves the shading.
 */
const GOLD = dye('#ffc93c');
/**
 * Marks the items of the 'warlock' family. Small additions such as the star, the sparkles and the
 * bubbles keep their own colours, so that they stand out against the dyed item.
 */
const PURPLE = dye('#9a5cf0', { lightness: 0.92 });
/**
 * Marks the forest items of the 'elf' family: the flute, the cloak and one of the three feathers
 * in the quiver. The bow is shifted with turnHue instead, and the leaf crown has a green dye of
 * its own.
 */
const MOSS = dye('#5fae3f', { saturation: 0.85, lightness: 0.72 });
/** Trolls and their items are made of blue-green stone. */
const TROLL = dye('#3f9a9a', { saturation: 0.7, lightness: 0.78 });
/**
 * Makes metal of things that aren't, such as a boot, gloves and a safety vest, for the 'knight'
 * family. It is the one shared dye here with a lightness above 1; the others that set a lightness
 * stay below it.
 */
const STEEL = dye('#9fb0d0', { saturation: 0.5, lightness: 1.12 });
/**
 * Shared by the cushion and by the feather on the Hog Rider's helmet, so a change here shows in
 * both places. It must be declared before the list, because the calls to cushion() read it while
 * the list is being built.
 */
const VELVET = dye('#d2324c', { lightness: 0.74 });

/** Places a hero's items on a cushion or a stone, which gets finer with the stage. */
const shown = (things: Thing[], stand: Thing): Thing[] => [stand, ...things];
/**
 * Turns a handbag picture into a cushion by dyeing it and reducing its height to 0.6. It is a
 * function because the size depends on the item: 96 under the ring, 112 under the medals and 116
 * under the crown. Each call creates a new thing, so cushions are not shared between stages.
 */
const cushion = (size: number) => at('clutch-bag', 0, -6, size, { recolour: VELVET, stretch: { y: 0.6 } });
/**
 * Stand for the leaf crown: the 'wood' picture, widened to 1.25 and flattened to 0.42 so that it
 * serves as a low base. The items placed on it have a height of 22 or more.
 */
const stump = at('wood', 0, -4, 78, { stretch: { x: 1.25, y: 0.42 }, crop: { x: 0, y: 0, width: 1, height: 1 } });
/**
 * Stand for two troll stages, the pebble and the golden tooth. Both lists hold this same object,
 * so altering it in place for one stage would alter the other as well. It needs no size, because
 * block() already receives its measures. In the tooth stage the two skulls have heights of -2 and
 * -4 and lie to the sides, while the tooth itself is raised to 22.
 */
const slab = at(block(92, 28, '#8d93ad'), 0, -2);

/** Heroes: each family starts with the hero's items and ends with the hero. */
export const heroes: Family[] = [
  {
    code: 'dwarf',
    stages: [
      [
        "Hog Rider's Helmet",
        [at('military-helmet', 0, 0, 92), on('feather', 16, 54, 40, { recolour: VELVET, rotate: 20 })],
      ],
      ['Hog Rider'],
    ],
  },
  {
    code: 'king',
    stages: [
      ['Royal Soap', [at('soap', 0, 0, 82), on('crown', -4, 44, 36)]],
      [
        'Royal Ring',
        shown(
          [
            on('ring', 0, 24, 62, { recolour: ({ s, l }) => (s > 0.5 ? { h: 350, s, l } : { h: 44, s: 0.9, l }) }),
            on('sparkles', 28, 56, 34),
          ],
          cushion(96),
        ),
      ],
      ['Royal Crown', shown([on('crown', 0, 26, 92), on('sparkles', 42, 72, 36)], cushion(116))],
      ['King McArthur'],
    ],
  },
  {
    code: 'bear',
    stages: [
      [
        'Paw Prints',
        [
          at('paw-prints', -6, -4, 66, { recolour: dye('#7a4a33') }),
          at('bear', 20, 0, 46, { crop: { x: 0, y: 0, width: 0.5, height: 0.45 }, lift: -18, shadow: 0 }),
        ],
      ],
      ['Honey Ration', [at('honey-pot', 0, 0, 84), at('honeybee', 40, 0, 34, { lift: 40, shadow: 0.6 })]],
      ['Brass Trumpet', [at('trumpet', 0, 0, 96), on('musical-notes', 34, 58, 36)]],
      ["General's Breakfast", [at('pancakes', -8, 0, 96), on('honey-pot', -10, 54, 36), at('fish', 46, -10, 52)]],
      [
        "General's Medals",
        shown(
          [on('military-medal', -22, 20, 62), on('sports-medal', 24, 18, 62), on('military-medal', 0, 34, 70)],
          cushion(112),
        ),
      ],
      ["General's Drum", [at('drum', 0, 0, 112), on('top-hat', 0, 78, 64), at('honey-pot', 62, -8, 38)]],
      ['Grizzly Bearington'],
    ],
  },
  {
    code: 'elf',
    stages: [
      ['Singing Leaf', [at('leaf-fluttering-in-wind', 0, 0, 74), on('musical-note', 28, 46, 30)]],
      ['Dew Drop', [at('lotus', 0, 0, 84), on('droplet', 0, 38, 40)]],
      [
        'Mossy Flute',
        [at('flute', 0, 0, 86, { recolour: MOSS }), on('musical-notes', 30, 52, 34), on('blossom', -26, 2, 34)],
      ],
      ['Forest Cloak', [at('coat', 0, 0, 98, { recolour: MOSS }), on('shamrock', 0, 58, 30)]],
      [
        'Quiver',
        [
          at('basket', 0, 0, 84),
          on('feather', -18, 46, 58, { order: 0, recolour: dye('#e8f2ff') }),
          on('feather', 4, 54, 58, { order: 0 }),
          on('feather', 26, 44, 58, { order: 0, recolour: MOSS }),
          at('red-apple', 46, -8, 30),
        ],
      ],
      ['Emerald Bow', [at('bow-and-arrow', 0, 0, 112, { recolour: turnHue(95) }), on('sparkles', 46, 76, 38)]],
      [
        'Leaf Crown',
        shown(
          [
            on('crown', 0, 22, 92, { recolour: dye('#2fb56a') }),
            on('herb', -34, 30, 50, { flip: true }),
            on('herb', 36, 30, 50),
            on('butterfly', 30, 84, 38),
          ],
          stump,
        ),
      ],
      ['Emeralda'],
    ],
  },
  {
    code: 'warlock',
    stages: [
      ['Violet Candle', [at('candle', 0, 0, 84, { recolour: PURPLE })]],
      [
        'Unread Label',
        [at('label', 0, 0, 78, { recolour: PURPLE }), on('lotion-bottle', -22, 2, 56, { recolour: PURPLE })],
      ],
      ['Bubbling Jar', [at('jar', 0, 0, 84, { recolour: PURPLE }), on('bubbles', 10, 64, 42)]],
      ['Spellbook', [at('notebook-with-decorative-cover', 0, 0, 90, { recolour: PURPLE }), on('star', 0, 32, 36)]],
      ['Crystal Ball', [at('crystal-ball', 0, 0, 104, { recolour: PURPLE }), on('sparkles', 40, 66, 36)]],
      ['Runaway Cat', [at('black-cat', 0, 0, 104), at('cloud-with-lightning', -40, 4, 50, { lift: 70, shadow: 0 })]],
      [
        'Crackling Wand',
        [
          at('notebook-with-decorative-cover', 0, -4, 74, { recolour: PURPLE, stretch: { y: 0.5 } }),
          on('magic-wand', 0, 20, 96),
          on('high-voltage', 42, 64, 38, { recolour: PURPLE }),
        ],
      ],
      [
        'Enchanted Hat',
        [
          at('pot-of-food', 48, -6, 50, { recolour: PURPLE }),
          at('top-hat', -4, 0, 104, { recolour: PURPLE }),
          on('crescent-moon', -10, 44, 36),
          on('sparkles', 30, 88, 44),
          at('candle', -58, -8, 40),
        ],
      ],
      ['Enchantress'],
    ],
  },
  {
    code: 'troll',
    stages: [
      ['Troll Crumb', [at('rock', 0, 0, 48, { recolour: TROLL }), at('rock', 28, -4, 28, { recolour: TROLL })]],
      ['Nibbled Bridge', [at('ladder', 0, 0, 84, { rotate: 74 }), on('bone', 26, 4, 38)]],
      ['Mossy Lump', [at('rock', 0, 0, 88, { recolour: TROLL }), on('coin', 22, 10, 34), on('mushroom', -22, 60, 32)]],
      ['Ticklish Toe', [at('foot', 0, 0, 92, { recolour: TROLL }), on('feather', 38, 34, 50)]],
      ['Big Bone', [at('meat-on-bone', 0, 0, 98), at('bone', -44, -8, 44)]],
      ['Troll Chair', [at('chair', 0, 0, 118, { recolour: dye('#8a5a3c') }), on('skull', 0, 84, 44)]],
      ["Mother's Pebble", shown([on('moai', 0, 20, 92, { recolour: TROLL }), on('ribbon', 0, 20, 44)], slab)],
      [
        'Spiked Club',
        [
          at('rock', -40, 4, 48, { recolour: TROLL }),
          on('wood', 0, 2, 112, { rotate: 34, stretch: { x: 0.8, y: 1.15 } }),
          on('tooth', 34, 74, 28),
          on('tooth', 8, 82, 28),
          on('tooth', 44, 46, 28),
        ],
      ],
      [
        'Golden Tooth',
        shown(
          [
            on('tooth', 0, 22, 100, { recolour: GOLD }),
            on('sparkles', 42, 76, 42),
            on('skull', -50, -2, 44),
            on('skull', 52, -4, 40),
          ],
          slab,
        ),
      ],
      ['Fangtooth'],
    ],
  },
  {
    code: 'knight',
    stages: [
      ['Talking Nail', [at('pushpin', 0, 0, 62, { recolour: STEEL }), on('speech-balloon', 24, 44, 36)]],
      ['Iron Boot', [at('womans-boot', 0, 0, 80, { recolour: STEEL })]],
      ['Iron Gloves', [at('gloves', 0, 0, 86, { recolour: STEEL })]],
      ['Bad Poems', [at('scroll', 0, 0, 92), on('rose', 26, 2, 54)]],
      ['Tin Breastplate', [at('safety-vest', 0, 0, 98, { recolour: STEEL }), on('star', 0, 40, 30)]],
      [
        'Squeaky Visor',
        [
          at('rescue-workers-helmet', 0, 0, 104, { recolour: STEEL }),
          at('oil-drum', 50, -8, 38),
          on('droplet', 38, 60, 22),
        ],
      ],
      ['Long Ladder', [at('ladder', 0, 0, 136), on('kite', 36, 64, 50), at('rock', -38, -6, 36)]],
      ['Faithful Horse', [at('horse', 0, 0, 134), on('love-letter', 42, 4, 42)]],
      [
        'Dented Shield',
        [
          at('crossed-swords', 0, 4, 132),
          on('shield', 0, 14, 92, { recolour: dye('#e0455e') }),
          on('fleur-de-lis', 0, 36, 48),
        ],
      ],
      [
        'Sword in the Stone',
        [
          at('rock', 0, 0, 122),
          on('dagger', 0, 62, 104, { rotate: 135, order: 0 }),
          on('sparkles', 38, 110, 44),
          at('tulip', -54, -8, 38),
          at('tulip', 56, -10, 34),
        ],
      ],
      ['Sir Mergelot'],
    ],
  },
];
