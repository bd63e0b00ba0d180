/*
 * Describes the bamboo family as data: a code and a list of stages, whose order is the order of
 * growth. A stage pairs a name with the things that make up its scene, placed by `at` and `on`.
 * Houses are given to `building` from the ground up, walls and roof in turn, with a roof wider
 * than the walls it covers. The last two stages carry only a name and no scene here.
 */
import { cane } from '../../art/bamboo';
import { building, pennant, roof, walls } from '../../art/buildings';
import { at, on } from '../../art/scene';
import type { Family } from '../family';

/**
 * Ripe, yellow cane: the gate's posts, one pole of the bundle and the walls of every house. Fresh
 * green poles and the thatch use '#b9cf55' instead, written out where needed.
 */
const CANE = '#e3c25a';
/**
 * Green of the roofs of the Tea House and the Singing Pagoda. In the pagoda, the upper storey
 * narrows from 104 to 74 and its roof from 146 to 114, so the lower roof stays visible around it.
 */
const ROOF = '#2f9c7d';
/**
 * Roof of the gate, and the trim of the walls from the Tea House onwards. The Three-Floor Pagoda
 * uses it for its roofs as well, above walls of 108, 80 and 56 units.
 */
const RED = '#e2503f';

/** From a bamboo shoot to a three-storey house. */
export const bamboo: Family = {
  code: 'bamboo',
  stages: [
    [
      'Bamboo Shoot',
      [at(cane(38, { thick: 18 }), 0, 0), at('herb', 26, -6, 34), at('herb', -24, -4, 30, { flip: true })],
    ],
    ['Bamboo Grove', [at(cane(96), -24, 8), at(cane(116), 4, 2), at(cane(78), 30, -4)]],
    [
      'Bamboo Bundle',
      [
        at(cane(104, { thick: 16, color: '#b9cf55', leaves: false }), -6, 10, undefined, {
          rotate: 84,
          lift: -30,
          shadow: 0,
        }),
        on(cane(108, { thick: 16, color: CANE, leaves: false }), 4, -34, undefined, { rotate: 92 }),
        on(cane(104, { thick: 16, color: '#b9cf55', leaves: false }), 0, -18, undefined, { rotate: 88 }),
        on('knot', 0, 6, 44, { recolour: ({ l }) => ({ h: 6, s: 0.7, l }) }),
      ],
    ],
    [
      'Windy Gate',
      [
        at(cane(84, { thick: 13, color: CANE, leaves: false }), -38, 0),
        at(cane(84, { thick: 13, color: CANE, leaves: false }), 38, 0),
        on(roof('pagoda', 124, 26, RED), 0, 84),
        on('red-paper-lantern', 0, 42, 36),
      ],
    ],
    [
      'Reed Shelter',
      [
        at(building(walls(96, 36, { masonry: 'canes', color: CANE }), roof('thatch', 128, 46, '#b9cf55')), 0, 0),
        at(cane(70, { thick: 9 }), 58, 4),
        at('teapot', -46, -12, 34),
      ],
    ],
    [
      'Swaying House',
      [
        at(
          building(
            walls(100, 46, { masonry: 'canes', color: CANE, door: 0, windows: [-32, 32] }),
            roof('thatch', 136, 54, '#b9cf55'),
          ),
          0,
          0,
          undefined,
          { rotate: -2 },
        ),
        at('pot-of-food', 62, -8, 36),
      ],
    ],
    [
      'Tea House',
      [
        at(
          building(
            walls(104, 44, { masonry: 'canes', color: CANE, door: 0, windows: [-34, 34], trim: RED }),
            roof('pagoda', 154, 46, ROOF),
          ),
          0,
          0,
        ),
        on('red-paper-lantern', -60, 18, 26),
        on('red-paper-lantern', 60, 18, 26),
        at('teapot', 70, -14, 32),
      ],
    ],
    [
      'Singing Pagoda',
      [
        at(
          building(
            walls(104, 42, { masonry: 'canes', color: CANE, door: 0, windows: [-34, 34], trim: RED }),
            roof('pagoda', 146, 32, ROOF),
            walls(74, 34, { masonry: 'canes', color: CANE, windows: [-18, 18], trim: RED }),
            roof('pagoda', 114, 36, ROOF),
          ),
          0,
          0,
        ),
        at('flute', 68, -6, 38),
        at(cane(60, { thick: 8 }), -70, 4),
      ],
    ],
    [
      'Three-Floor Pagoda',
      [
        at(
          building(
            walls(108, 40, { masonry: 'canes', color: CANE, door: 0, windows: [-36, 36], trim: RED }),
            roof('pagoda', 152, 28, RED),
            walls(80, 32, { masonry: 'canes', color: CANE, windows: [-20, 20], trim: RED }),
            roof('pagoda', 122, 26, RED),
            walls(56, 28, { masonry: 'canes', color: CANE, windows: [0], trim: RED }),
            roof('pagoda', 94, 32, RED),
            pennant('#ffc93c', 24),
          ),
          0,
          0,
        ),
        at('cherry-blossom', -72, -10, 34),
        at('cherry-blossom', 72, -12, 30),
      ],
    ],
    ['Palace Scaffold'],
    ['Bamboo Palace'],
  ],
};
