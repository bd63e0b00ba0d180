import { emojiAt } from '../../draw/emoji';
import type { BundleSource } from '../../source';
import { drawGoals, goalsWindow } from '../../ui/events';

const thing = (name: string) => () => emojiAt(name, { x: 65, y: 65, size: 116 });

/** The window of the daily goals, with the icons of this game's goals by their type. */
export const bundles: BundleSource[] = [
  {
    bundle: 'dailytasks',
    pictures: [
      ...goalsWindow,
      ...drawGoals({
        0: thing('key'),
        1: thing('thumbs-up'),
        2: thing('megaphone'),
        3: thing('busts-in-silhouette'),
        4: thing('chequered-flag'),
        5: thing('glowing-star'),
        6: thing('love-letter'),
        7: thing('clapper-board'),
        '9_0': thing('hammer'),
        '9_1': thing('rocket'),
        '9_2': thing('artist-palette'),
        11: thing('fire'),
        12: thing('1st-place-medal'),
        13: thing('coin'),
      }),
    ],
  },
];
