/*
 * Describes six plant crops as data and turns each one into a family of six named, drawn stages.
 * Each entry in the list goes through one builder, which puts soil in front of the crop's own
 * pictures, reuses the fruit picture for the seed, the hanging fruit and the picked fruit, and
 * returns the finished family. All of this runs once, when the module loads, so the constants must
 * stand above the list that reads them. Named pictures are given a size, while drawn plants and
 * soil take their measures as arguments and leave the size out.
 */
import { bush, soil, stem } from '../../art/plants';
import { at, on, type Thing } from '../../art/scene';
import { dye, turnHue } from '../../draw/colors';
import type { Family } from '../family';

/**
 * Holds what differs between crops; crop() adds the soil to every stage except the picked fruit.
 * The lists of things therefore leave soil out, or it would appear twice.
 */
interface Crop {
  /**
   * Copied unchanged into the family. It need not resemble the stage names: the pineapple crop has
   * the code 'wheat'.
   */
  code: string;
  /** Names of the six stages. */
  names: [string, string, string, string, string, string];
  /**
   * Picture for the seed at size 46, for the ripe plant at the sizes in hanging, and alone at size
   * 84 as the picked fruit. Fruit inside young or withered is written out there and doesn't follow
   * a change made here.
   */
  fruit: string;
  /** Colour of the soil, which tells the small plants of different crops apart. */
  earth?: string;
  /**
   * Follows soil(88, earth) in the second stage. The soil grows from 84 for the seed to 104 for
   * the ripe plant.
   */
  sprout: Thing[];
  /** The young plant, the ripe plant without fruit, and where its fruit hang: x, height, size. */
  young: Thing[];
  /**
   * Must not contain the fruit, because crop() appends it from hanging.
   */
  plant: Thing[];
  /**
   * One fruit per entry, so an empty list gives a bare plant. For the apple, [-26, 62, 30] becomes
   * on('red-apple', -26, 62, 30, { order: 2 }).
   */
  hanging: [number, number, number][];
  /**
   * Options for the fruit in the seed, ripe and picked stages, spread last so that they win over
   * the defaults. The pineapple's rotate of -24 replaces the seed's 12; crops without a look keep
   * 12.
   */
  look?: Partial<Thing>;
  /**
   * Stands on soil of the fixed colour '#9b7a5a', so earth has no effect on the last stage.
   */
  withered: Thing[];
}

/** Creates the stages of a crop: seed, sprout, young plant, ripe plant, picked fruit, withered plant. */
function crop({ code, names, fruit, earth, sprout, young, plant, hanging, look = {}, withered }: Crop): Family {
  // The spread comes second, so a stretch in look would replace the undefined one. For the
  // pineapple this gives { stretch: undefined, rotate: -24 }.
  const picked = { stretch: undefined, ...look };
  return {
    code,
    stages: [
      [names[0], [at(soil(84, earth), 0, -4), on(fruit, 0, 10, 46, { rotate: 12, ...look })]],
      [names[1], [at(soil(88, earth), 0, -4), ...sprout]],
      [names[2], [at(soil(92, earth), 0, -4), ...young]],
      [
        names[3],
        [
          at(soil(104, earth), 0, -4),
          ...plant,
          ...hanging.map(([x, lift, size]) => on(fruit, x, lift, size, { order: 2, ...look })),
        ],
      ],
      [names[4], [at(fruit, 0, 0, 84, picked)]],
      [names[5], [at(soil(96, '#9b7a5a'), 0, -4), ...withered]],
    ],
  };
}

/** Removes the ground from an image of a plant. */
const leaves = { crop: { x: 0, y: 0, width: 1, height: 0.74 } };

/**
 * Passed as recolour to named pictures in the withered stages, such as the lollipop or the wilted
 * flower.
 */
const dry = dye('#b7955a', { saturation: 0.9 });
/**
 * The same colour as a plain string, for bush and stem, which take a colour instead of a recolour.
 * Change both together, or the drawn and the pictured parts of a withered plant no longer match.
 */
const DRY = '#b7955a';

/** Crops, the ingredients of orders. */
export const fruits: Family[] = [
  crop({
    code: 'wheat',
    names: ['Pineapple Seed', 'Pineapple Sprout', 'Young Pineapple', 'Pineapple Plant', 'Pineapple', 'Tired Pineapple'],
    fruit: 'pineapple',
    sprout: [on(stem(26, { leaves: 5, bend: -10 }), -6, 6), on(stem(30, { leaves: 4, bend: 12 }), 8, 6)],
    look: { rotate: -24 },
    young: [
      on('pineapple', 0, 2, 62, { rotate: -24, recolour: turnHue(38) }),
      on(bush(78, '#4fae46'), 0, 4, undefined, { order: 0, stretch: { y: 0.5 } }),
    ],
    plant: [on(bush(104, '#4fae46'), 0, 6, undefined, { stretch: { y: 0.66 } })],
    hanging: [
      [-34, 22, 54],
      [34, 20, 54],
      [0, 36, 72],
    ],
    withered: [
      on('leafy-green', 0, 4, 74, { recolour: dry, stretch: { x: 1.2, y: 0.7 } }),
      on('pineapple', 4, 14, 40, { rotate: 40, recolour: dry }),
    ],
  }),
  crop({
    code: 'candies',
    names: ['Candy Seed', 'Candy Sprout', 'Sugar Stalk', 'Candy Bush', 'Candy', 'Licked-Off Bush'],
    fruit: 'candy',
    earth: '#e58fb8',
    sprout: [on('seedling', 0, 6, 66, { ...leaves, recolour: turnHue(235) })],
    young: [on(stem(56, { leaves: 4 }), 0, 6), on('lollipop', 2, 46, 48)],
    plant: [on(bush(112, '#ff9ccb'), 0, 10)],
    hanging: [
      [-36, 28, 44],
      [34, 24, 44],
      [0, 54, 48],
    ],
    withered: [
      on(bush(84, '#d8b39a'), 0, 8, undefined, { stretch: { y: 0.7 } }),
      on('lollipop', 10, 30, 40, { rotate: 50, recolour: dry }),
    ],
  }),
  crop({
    code: 'apple',
    names: ['Apple Pip', 'Apple Sprout', 'Apple Sapling', 'Apple Tree', 'Apple', 'Bare Apple Tree'],
    fruit: 'red-apple',
    earth: '#7c8a4a',
    sprout: [on(stem(40, { leaves: 2, color: '#8a5a3c' }), 0, 6), on('herb', 6, 26, 40)],
    young: [on(stem(60, { leaves: 4, color: '#5fae3f' }), 0, 6), on(bush(52, '#62bd4c'), 0, 54)],
    plant: [on('deciduous-tree', 0, 4, 132)],
    hanging: [
      [-26, 62, 30],
      [26, 66, 30],
      [0, 92, 30],
      [4, 46, 28],
    ],
    withered: [on('wood', 0, 4, 70), on('fallen-leaf', 36, 2, 40), on('fallen-leaf', -34, 0, 30, { flip: true })],
  }),
  crop({
    code: 'strawberry',
    names: [
      'Strawberry Seed',
      'Strawberry Sprout',
      'Strawberry Shoot',
      'Strawberry Bush',
      'Strawberry',
      'Picked-Clean Bush',
    ],
    fruit: 'strawberry',
    earth: '#cf9f3e',
    sprout: [on('shamrock', -8, 6, 50), on('shamrock', 20, 4, 32, { flip: true })],
    young: [
      on('potted-plant', 0, 2, 74, { crop: { x: 0, y: 0, width: 1, height: 0.62 }, lift: -20 }),
      on('blossom', 6, 34, 34, { crop: { x: 0, y: 0, width: 1, height: 0.62 } }),
    ],
    plant: [on(bush(116, '#3f9f4b'), 0, 6, undefined, { stretch: { y: 0.8 } })],
    hanging: [
      [-38, 16, 38],
      [38, 14, 38],
      [-14, 46, 40],
      [18, 44, 36],
      [0, 8, 42],
    ],
    withered: [
      on(bush(92, DRY), 0, 6, undefined, { stretch: { y: 0.62 } }),
      on('wilted-flower', 6, 16, 54, { recolour: dry }),
    ],
  }),
  crop({
    code: 'mushrooms',
    names: ['Mushroom Spore', 'Mushroom Button', 'Young Mushroom', 'Mushroom Ring', 'Mushroom', 'Moldy Log'],
    fruit: 'mushroom',
    earth: '#5a4a5e',
    sprout: [on('brown-mushroom', -6, 6, 38), on('brown-mushroom', 20, 4, 24)],
    young: [on('mushroom', -12, 6, 56), on('mushroom', 22, 2, 34)],
    plant: [on('wood', 0, 4, 84, { rotate: 0, stretch: { x: 1.3 } })],
    hanging: [
      [-42, 8, 52],
      [40, 4, 48],
      [-2, 66, 60],
      [4, -6, 40],
    ],
    withered: [
      on('wood', 0, 4, 74, { stretch: { x: 1.25, y: 0.8 }, recolour: turnHue(40, { saturation: 0.5 }) }),
      on('brown-mushroom', 26, 0, 32, { rotate: 30, recolour: dry }),
    ],
  }),
  crop({
    code: 'corn',
    names: ['Corn Kernel', 'Corn Sprout', 'Young Corn', 'Corn Plant', 'Corn', 'Corn Stubble'],
    fruit: 'ear-of-corn',
    earth: '#b5573a',
    sprout: [on(stem(50, { leaves: 3, thick: 9 }), 0, 6)],
    young: [on(stem(78, { leaves: 5, thick: 9 }), 0, 6), on('ear-of-corn', 16, 34, 44, { recolour: turnHue(34) })],
    plant: [
      on(stem(124, { leaves: 6, thick: 10 }), -30, 6),
      on(stem(132, { leaves: 6, thick: 10, bend: 6 }), 8, 6),
      on(stem(112, { leaves: 5, thick: 10 }), 38, 4),
    ],
    hanging: [
      [-32, 50, 50],
      [12, 72, 54],
      [38, 36, 46],
    ],
    withered: [
      on(stem(48, { leaves: 2, thick: 9, color: DRY, bend: -12 }), -24, 6),
      on(stem(60, { leaves: 3, thick: 9, color: DRY, bend: 18 }), 6, 4),
      on(stem(36, { leaves: 1, thick: 9, color: DRY }), 32, 4),
    ],
  }),
];
