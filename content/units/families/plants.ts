/*
 * Defines one long family of magic flowers and three short families of potted bushes that bear
 * rubies, coins or energy. The flowers are written out stage by stage, since each has its own
 * composition. The bushes share one builder that fixes the pots, the foliage and the positions, so
 * that the three families differ in their code, names, prize and pot colour alone. A change to
 * that builder therefore alters nine pictures at once.
 */
import { bottle } from '../../art/bottles';
import { gem } from '../../art/crystals';
import { bush, pot, soil, stem } from '../../art/plants';
import { rainbow } from '../../art/rainbow';
import { at, on, type Thing } from '../../art/scene';
import { dye, turnHue } from '../../draw/colors';
import type { Family } from '../family';

/**
 * Stem colour of the Moonlight Sprout. The later flowers use other stem colours or the default of
 * stem().
 */
const VIOLET = '#8a54e0';

/** Potted bushes that grow items other than fruit. */
function prizePlant(code: string, names: [string, string, string], prize: Thing['art'], color: string): Family {
  // Places the same prize at each position, given as x, height and size. With 'coin', the entry
  // [0, 54, 35] becomes on('coin', 0, 54, 35, { order: 3 }). The size comes from the entry even
  // for drawn art, so the ruby made with gem(40) is still placed at 34 to 40. The shared order of
  // 3 saves each entry from repeating it.
  const hung = (places: [number, number, number][]) =>
    places.map(([x, lift, size]) => on(prize, x, lift, size, { order: 3 }));
  // The three stages carry one, three and six prizes, while the pot grows from 62 to 74 and 86.
  // Heights belong to the foliage: the bush starts at 38 in the first stage and at 46 in the
  // second, and the third has two darker bushes at 52 with another at 82. Whoever moves a bush
  // must move its prizes too, because nothing computes one from the other.
  return {
    code,
    stages: [
      [names[0], [at(pot(62, color), 0, 0), on(bush(78), 0, 38), ...hung([[0, 54, 35]])]],
      [
        names[1],
        [
          at(pot(74, color), 0, 0),
          on(bush(104), 0, 46),
          ...hung([
            [-28, 58, 34],
            [26, 62, 34],
            [0, 92, 36],
          ]),
        ],
      ],
      [
        names[2],
        [
          at(pot(86, color), 0, 0),
          on(bush(104, '#3f9f4b'), -26, 52),
          on(bush(104, '#3f9f4b'), 26, 52),
          on(bush(112), 0, 82),
          ...hung([
            [-46, 66, 36],
            [44, 70, 36],
            [0, 62, 40],
            [-22, 112, 38],
            [24, 116, 38],
            [0, 144, 40],
          ]),
        ],
      ],
    ],
  };
}

/**
 * The soil widens with each magic flower, from 74 to 116. Where a flower picture is cropped, as in
 * the bud and the staring flower, the lower part is left out and a drawn stem takes its place.
 */
export const plants: Family[] = [
  {
    code: 'magicplant',
    stages: [
      [
        'Humming Seed',
        [at(soil(74), 0, -4), on('chestnut', 0, 8, 40, { recolour: turnHue(250) }), on('musical-note', 24, 34, 26)],
      ],
      [
        'Moonlight Sprout',
        [at(soil(82), 0, -4), on(stem(42, { color: VIOLET }), 0, 6), on('crescent-moon', 16, 44, 28)],
      ],
      [
        'Blushing Bud',
        [
          at(soil(88), 0, -4),
          on(stem(60, { color: '#5a9f4a', leaves: 3 }), 0, 6),
          on('tulip', 0, 48, 56, { crop: { x: 0, y: 0, width: 1, height: 0.52 } }),
        ],
      ],
      [
        'Staring Flower',
        [
          at(soil(92), 0, -4),
          on(stem(66, { leaves: 3 }), 0, 6),
          on('sunflower', 0, 44, 74, { crop: { x: 0, y: 0, width: 1, height: 0.66 }, recolour: turnHue(240) }),
          on('eyes', 0, 62, 32),
        ],
      ],
      [
        'Glowing Flower',
        [
          at(soil(96), 0, -4),
          on(stem(72, { leaves: 4 }), 0, 6),
          on('rosette', 0, 58, 74, { recolour: turnHue(130) }),
          on('sparkles', 38, 96, 36),
        ],
      ],
      [
        'Nibbling Flower',
        [
          at(soil(98), 0, -4),
          on(stem(78, { leaves: 4, bend: 16, thick: 9 }), 0, 6),
          on('hibiscus', 16, 64, 86, { recolour: turnHue(-40) }),
          on('tooth', 6, 76, 20),
          on('tooth', 24, 74, 20),
        ],
      ],
      [
        'Deep-Rooted Flower',
        [
          at(soil(106), 0, -4),
          on(stem(70, { leaves: 4, bend: -24, thick: 9 }), -14, 6),
          on(stem(90, { leaves: 4, bend: 22, thick: 9 }), 14, 6),
          on('cherry-blossom', -40, 60, 64, { recolour: turnHue(-60) }),
          on('cherry-blossom', 36, 78, 78, { recolour: turnHue(-90) }),
        ],
      ],
      [
        'Rainbow Bud',
        [
          at(soil(110), 0, -4),
          on(bush(112, '#7a6bf0'), 0, 4, undefined, { stretch: { y: 0.7 } }),
          on('hibiscus', 0, 52, 112, { recolour: turnHue(-70) }),
          on(rainbow(76), 0, 116),
        ],
      ],
      [
        'Rainbow Flower',
        [
          at(soil(116), 0, -4),
          on(bush(124, '#7a6bf0'), 0, 4, undefined, { stretch: { y: 0.7 } }),
          on(rainbow(150), 0, 96, undefined, { order: 0 }),
          on('hibiscus', 0, 50, 130, { recolour: turnHue(-70) }),
          on('glowing-star', 0, 112, 54),
          on(bottle(34), 54, -2, undefined, { order: 4 }),
          on('droplet', -44, 50, 26, { recolour: dye('#ff7bd5') }),
        ],
      ],
    ],
  },
  prizePlant('rubiesplant', ['Ruby Plant', 'Big Ruby Plant', 'Great Ruby Plant'], gem(40, '#ee2f4f'), '#e0504c'),
  prizePlant('coinsplant', ['Coin Plant', 'Big Coin Plant', 'Great Coin Plant'], 'coin', '#f0a63c'),
  prizePlant('energyplant', ['Energy Plant', 'Big Energy Plant', 'Great Energy Plant'], 'high-voltage', '#3f8fe8'),
];
