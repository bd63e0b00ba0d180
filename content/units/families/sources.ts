/*
 * Builds five families of spirits, in which seeds and living bodies alternate, and five families
 * of generators. For the spirits, one builder walks through six names and picks a seed or a body
 * for each, adding a face to the body whose expression gets angrier with its size. The artwork for
 * each material is plain data passed to that builder. Generators go through a much smaller helper,
 * because their stages hold nothing but a name. Both lists are built when the module loads and
 * follow the same order of materials: wood, stone, wagon, bamboo, sapphire.
 */
import { cane } from '../../art/bamboo';
import { arm, face } from '../../art/creatures';
import { crystal } from '../../art/crystals';
import { bush, soil } from '../../art/plants';
import { at, on, type Thing } from '../../art/scene';
import { block } from '../../art/stones';
import { dye, turnHue } from '../../draw/colors';
import type { Family } from '../family';

/**
 * Sources: spirits made of the raw material that they yield. Stages 1, 3 and 5 are seeds, which can be merged or
 * removed. Stages 2, 4 and 6 have a face, can't be moved and must be mined.
 */
interface Spirit {
  /**
   * Copied unchanged into the family. Each code here has a counterpart among the generators, as
   * 'woodsource' has in 'woodgenerator', but nothing in this code checks that the two agree.
   */
  code: string;
  /**
   * Seeds and bodies take turns, starting with a seed. The order decides the picture: swapping two
   * neighbours would give a seed's name to a body.
   */
  names: [string, string, string, string, string, string];
  /**
   * Complete pictures for the first, third and fifth names. The builder adds nothing to them, so a
   * seed that shows a face, as the largest one of every material does, has to include it in its
   * own list.
   */
  seeds: [Thing[], Thing[], Thing[]];
  /** Small, medium and large body, and for each the height and width of its face. */
  bodies: [Thing[], Thing[], Thing[]];
  /**
   * The height comes first, although face() needs the width. The pairs match the bodies by index,
   * so a body that grows or moves usually needs its pair adjusted as well.
   */
  faces: [[number, number], [number, number], [number, number]];
  /**
   * Passed to face() for the three bodies. Faces on seeds repeat the same colour by hand, so a new
   * glow must be entered there too, or seeds and bodies of one spirit will differ.
   */
  glow: string;
}

/**
 * Merges two lists of three, seeds and bodies, into one list of six stages. The tuple types of
 * Spirit guarantee those lengths, and this is what the non-null assertions below rely on.
 */
function spirit({ code, names, seeds, bodies, faces, glow }: Spirit): Family {
  const moods = ['sleepy', 'grumpy', 'furious'] as const;
  return {
    code,
    stages: names.map((name, stage) => {
      // Halves the index, which counts from 0, so that a seed and the body after it share a size:
      // 0 and 1 give 0, 2 and 3 give 1, 4 and 5 give 2.
      const size = stage >> 1;
      // Even indexes are the stages that the comment above counts as 1, 3 and 5.
      if (stage % 2 === 0) return [name, seeds[size]!];
      // For the Young Ent, index 3 gives size 1, so the pair is [26, 74]: a height of 26 and a
      // width of 74.
      const [lift, width] = faces[size]!;
      // Copies the body into a new list and appends the face, leaving the list in bodies
      // unchanged. The Young Ent gets face(74, '#ffd23c', 'grumpy') at height 26. Order 5 is
      // higher than any order set in the bodies, and faces on seeds use it as well.
      return [name, [...bodies[size]!, on(face(width, glow, moods[size]!), 0, lift, undefined, { order: 5 })]];
    }),
  };
}

/**
 * Gives drums, gears, bolts and tools of the scrap spirits a common rusty colour. Some gears and
 * the wheels are left as they are, so that the heap doesn't become a single tone.
 */
const RUST = dye('#c9643a', { saturation: 0.95, lightness: 0.84 });
/**
 * A plain colour, because arm() draws the ent's limbs itself and takes a colour instead of a
 * recolour. The arms come in pairs at opposite x, the left one flipped, and have order 0, unlike
 * the trunk, which sets none.
 */
const BARK = '#7d4f38';

/**
 * Seeds and bodies are listed from small to large, and their position selects the face and the
 * mood. The raised parts, such as crowns of leaves, stones on top or smoke, have heights chosen
 * for the body below them, so resizing a body means going through the rest of its list.
 */
export const sources: Family[] = [
  spirit({
    code: 'woodsource',
    names: ['Weed', 'Grumpy Stump', 'Thorny Weed', 'Young Ent', 'Whispering Weed', 'Old Ent'],
    glow: '#ffd23c',
    seeds: [
      [at(soil(64), 0, -4), on('herb', 0, 4, 56)],
      [at(soil(76), 0, -4), on('herb', -14, 4, 60, { flip: true }), on('hyacinth', 12, 4, 74)],
      [
        at(soil(88), 0, -4),
        on('leafy-green', 0, 8, 80),
        on('herb', 30, 6, 56),
        on('herb', -30, 6, 56, { flip: true }),
        on(face(30, '#ffd23c', 'sleepy'), 0, 26, undefined, { order: 5 }),
      ],
    ],
    bodies: [
      [
        on(arm(34, BARK), -42, 30, undefined, { flip: true, order: 0 }),
        on(arm(34, BARK), 42, 30, undefined, { order: 0 }),
        at('wood', 0, 0, 104),
        on('leaf-fluttering-in-wind', 20, 88, 40),
      ],
      [
        on(arm(50, BARK), -54, 40, undefined, { flip: true, order: 0 }),
        on(arm(50, BARK), 54, 40, undefined, { order: 0 }),
        at('wood', 0, 0, 116, { stretch: { y: 1.05 } }),
        on(bush(110, '#4fae46'), 0, 84),
        on('empty-nest', 30, 122, 40),
      ],
      [
        on(arm(66, BARK), -68, 52, undefined, { flip: true, order: 0 }),
        on(arm(66, BARK), 68, 52, undefined, { order: 0 }),
        at('wood', 0, 0, 136),
        on(bush(94, '#3f9a40'), -44, 92),
        on(bush(94, '#3f9a40'), 44, 92),
        on(bush(104, '#4fae46'), 0, 102),
        on('nest-with-eggs', -34, 132, 44),
      ],
    ],
    faces: [
      [18, 62],
      [26, 74],
      [30, 92],
    ],
  }),
  spirit({
    code: 'stonesource',
    names: ['Odd Pebble', 'Sulking Stone', 'Muttering Rocks', 'Stone Spirit', 'Growling Boulder', 'Stone Giant'],
    glow: '#7fe3ff',
    seeds: [
      [at('rock', 0, 0, 52), on('herb', 18, 30, 24), on(face(24, '#7fe3ff', 'sleepy'), 0, 8, undefined, { order: 5 })],
      [
        at('rock', -18, 4, 54),
        at('rock', 20, -2, 48, { flip: true }),
        on('herb', -10, 40, 28),
        on(face(26, '#7fe3ff', 'sleepy'), -18, 14, undefined, { order: 5 }),
      ],
      [
        at('rock', -26, 4, 60),
        at('rock', 28, 2, 56, { flip: true }),
        at('rock', 0, -8, 56),
        on(face(30, '#7fe3ff', 'sleepy'), 0, 8, undefined, { order: 5 }),
      ],
    ],
    bodies: [
      [at('rock', 0, 0, 112), on('herb', 24, 88, 30)],
      [
        at('rock', -52, 6, 54),
        at('rock', 54, 4, 54, { flip: true }),
        at('rock', 0, 0, 126),
        on('rock', 10, 98, 58),
        on('herb', -26, 100, 34),
      ],
      [
        at('rock', -66, 8, 76),
        at('rock', 68, 6, 76, { flip: true }),
        at('rock', 0, 0, 148),
        on('rock', -34, 112, 74),
        on('rock', 32, 116, 78, { flip: true }),
        on('evergreen-tree', 4, 136, 50),
      ],
    ],
    faces: [
      [24, 62],
      [30, 78],
      [36, 96],
    ],
  }),
  spirit({
    code: 'wagonsource',
    names: ['Rusty Bolt', 'Rattling Barrel', 'Creaking Scrap', 'Rust Spirit', 'Hissing Scrap', 'Scrap Monster'],
    glow: '#ff9d3c',
    seeds: [
      [at('nut-and-bolt', 0, 0, 56, { recolour: RUST })],
      [at('gear', -16, 2, 54, { recolour: RUST }), at('nut-and-bolt', 24, -4, 46, { recolour: RUST })],
      [
        at('gear', -28, 4, 58, { recolour: RUST }),
        at('gear', 28, 4, 50, { recolour: RUST }),
        at('wheel', 0, -6, 60),
        on(face(28, '#ff9d3c', 'sleepy'), 0, 12, undefined, { order: 5 }),
      ],
    ],
    bodies: [
      [
        on('wrench', -48, 26, 48, { recolour: RUST, order: 0 }),
        at('oil-drum', 0, 0, 108, { recolour: RUST }),
        on('gear', 22, 90, 32),
      ],
      [
        on('mechanical-arm', -58, 34, 62, { recolour: RUST, flip: true, order: 0 }),
        on('mechanical-arm', 58, 34, 62, { recolour: RUST, order: 0 }),
        at('oil-drum', 0, 0, 126, { recolour: RUST }),
        on('gear', -20, 104, 50),
        on('hook', 26, 104, 50, { recolour: RUST, rotate: 180 }),
      ],
      [
        on('wheel', -68, 30, 78, { order: 0 }),
        on('wheel', 68, 30, 78, { order: 0 }),
        at('oil-drum', 0, 0, 148, { recolour: RUST, stretch: { x: 1.12 } }),
        on('gear', -36, 122, 66),
        on('gear', 34, 126, 72, { recolour: RUST }),
        on('cloud', 4, 164, 64, { recolour: ({ l }) => ({ h: 250, s: 0.1, l: l * 0.62 }) }),
      ],
    ],
    faces: [
      [22, 62],
      [28, 74],
      [34, 92],
    ],
  }),
  spirit({
    code: 'bamboosource',
    names: ['Bamboo Root', 'Snoring Shoot', 'Twisted Root', 'Bamboo Spirit', 'Rustling Root', 'Bamboo Demon'],
    glow: '#b8ff5a',
    seeds: [
      [at(soil(64), 0, -4), on(cane(30, { thick: 15 }), 0, 6)],
      [
        at(soil(76), 0, -4),
        on(cane(40, { thick: 14 }), -14, 6, undefined, { rotate: -12 }),
        on(cane(34, { thick: 13 }), 16, 6, undefined, { rotate: 14 }),
        on('fire', 0, 4, 42, { recolour: turnHue(260) }),
      ],
      [
        at(soil(88), 0, -4),
        on(cane(46, { thick: 13 }), -26, 8, undefined, { rotate: -14 }),
        on(cane(46, { thick: 13 }), 26, 8, undefined, { rotate: 14 }),
        on(cane(58, { thick: 30 }), 0, 4),
        on(face(26, '#b8ff5a', 'sleepy'), 0, 20, undefined, { order: 5 }),
      ],
    ],
    bodies: [
      [
        at(cane(74, { thick: 17 }), -38, 6, undefined, { rotate: -8 }),
        at(cane(66, { thick: 17 }), 38, 4, undefined, { rotate: 8 }),
        at(cane(86, { thick: 54 }), 0, 0, undefined, { shadow: 0.4 }),
      ],
      [
        at(cane(104, { thick: 18 }), -50, 6, undefined, { rotate: -10 }),
        at(cane(98, { thick: 18 }), 50, 4, undefined, { rotate: 10 }),
        at(cane(116, { thick: 66 }), 0, 0, undefined, { shadow: 0.4 }),
        on('fleur-de-lis', 0, 108, 44),
      ],
      [
        at(cane(136, { thick: 20 }), -64, 8, undefined, { rotate: -12 }),
        at(cane(130, { thick: 20 }), 64, 6, undefined, { rotate: 12 }),
        at(cane(140, { thick: 84, color: '#5fb04a' }), 0, 0, undefined, { shadow: 0.4 }),
        on('fire', 0, 132, 56, { recolour: turnHue(80) }),
      ],
    ],
    faces: [
      [20, 50],
      [34, 62],
      [40, 80],
    ],
  }),
  spirit({
    code: 'sapphiresource',
    names: [
      'Humming Splinter',
      'Moody Crystal',
      'Singing Splinters',
      'Crystal Spirit',
      'Blinding Splinters',
      'Crystal Tyrant',
    ],
    glow: '#ff7bd5',
    seeds: [
      [at(crystal(36, 48, '#6a6df0'), 0, 0), on(face(22, '#ff7bd5', 'sleepy'), 0, 10, undefined, { order: 5 })],
      [
        at(crystal(34, 58, '#6a6df0'), -14, 2, undefined, { rotate: -10 }),
        at(crystal(30, 42, '#6a6df0'), 18, -2, undefined, { rotate: 14 }),
        on(face(22, '#ff7bd5', 'sleepy'), -14, 14, undefined, { order: 5 }),
      ],
      [
        at(crystal(22, 52, '#6a6df0'), -30, 4, undefined, { rotate: -18 }),
        at(crystal(22, 48, '#6a6df0'), 30, 2, undefined, { rotate: 18 }),
        at(crystal(42, 56, '#6a6df0'), 0, -4),
        on(face(26, '#ff7bd5', 'sleepy'), 0, 12, undefined, { order: 5 }),
      ],
    ],
    bodies: [
      [
        at(crystal(30, 62, '#5a8df5'), -38, 6, undefined, { rotate: -22 }),
        at(crystal(30, 58, '#5a8df5'), 38, 4, undefined, { rotate: 22 }),
        at(crystal(78, 100, '#6a6df0'), 0, 0),
      ],
      [
        at(crystal(36, 90, '#5a8df5'), -50, 6, undefined, { rotate: -22 }),
        at(crystal(36, 84, '#5a8df5'), 50, 4, undefined, { rotate: 22 }),
        at(crystal(94, 132, '#6a6df0'), 0, 0),
        at(block(44, 18, '#b6b9cc'), -46, -12),
      ],
      [
        at(crystal(40, 120, '#49a6ff'), -70, 8, undefined, { rotate: -26 }),
        at(crystal(40, 112, '#49a6ff'), 70, 6, undefined, { rotate: 26 }),
        at(crystal(42, 140, '#5a8df5'), -38, 10, undefined, { rotate: -10 }),
        at(crystal(42, 136, '#5a8df5'), 38, 8, undefined, { rotate: 10 }),
        at(crystal(112, 160, '#6a5df0'), 0, 0),
        on('crown', -6, 148, 52, { recolour: turnHue(240) }),
      ],
    ],
    faces: [
      [20, 54],
      [28, 68],
      [34, 84],
    ],
  }),
];

/**
 * Wraps each name in a list of its own, since a stage is a list that starts with its name; passing
 * the bare strings would not fit Family. 'Great Ent' becomes ['Great Ent'], without things. Unlike
 * spirit(), this is a constant and not a hoisted function, so it must stay above the list that
 * calls it.
 */
const generator = (code: string, names: [string, string, string]): Family => ({
  code,
  stages: names.map((name) => [name]),
});

/** Generators, which produce sources. They cover four cells and can't be moved. */
export const generators: Family[] = [
  generator('woodgenerator', ['Great Ent', 'Ancient Ent', 'Ent Mother']),
  generator('stonegenerator', ['Great Stone Spirit', 'Ancient Stone Spirit', 'Walking Mountain']),
  generator('wagongenerator', ['Great Rust Spirit', 'Ancient Rust Spirit', 'Scrap Behemoth']),
  generator('bamboogenerator', ['Great Bamboo Spirit', 'Ancient Bamboo Spirit', 'Bamboo Overlord']),
  generator('sapphiregenerator', ['Great Crystal Spirit', 'Ancient Crystal Spirit', 'Crystal Colossus']),
];
