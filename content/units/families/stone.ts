/*
 * Holds the data of one unit family as a plain constant, with scenes built while the module loads.
 * Order carries meaning: `familyBundle` derives each picture key from a stage's position, so the
 * Well at index 4 becomes `unit_stone5`, and a stage inserted earlier would shift the keys and
 * name positions of all that follow. Nine of the eleven stages have a scene; the last two consist
 * of a name alone and therefore yield no picture. The larger buildings are lists of walls and
 * roofs handed to `building`, whose result is placed in the scene as a single thing.
 */
import { building, pennant, roof, walls } from '../../art/buildings';
import { at, on } from '../../art/scene';
import { arch, block } from '../../art/stones';
import type { Family } from '../family';

/**
 * Shared by walls and battlements from the Well to the Watchtower and by the two side towers of
 * the Balcony Keep. The middle part of that keep spells out a lighter grey instead, so a change
 * here does not reach it.
 */
const STONE = '#b6b9cc';
/**
 * Used for the gables and cones from the Stone House on. Battlements take the colour of their
 * walls instead, and the Well has a red roof of its own.
 */
const ROOF = '#5b78d6';

/** Rocks and stone buildings. */
export const stone: Family = {
  code: 'stone',
  stages: [
    ['Pebbles', [at('rock', -22, 4, 44), at('rock', 24, 2, 36, { flip: true }), at('rock', 2, -10, 30)]],
    ['Boulder', [at('rock', 0, 0, 98), at('herb', 44, -8, 30)]],
    [
      'Stone Blocks',
      [at(block(50, 36), -28, 4), at(block(50, 36), 28, 2), on(block(52, 36), 0, 36, undefined, { rotate: -3 })],
    ],
    ['Stone Arch', [at(arch(108, 100), 0, 0), at('four-leaf-clover', 50, -12, 28)]],
    [
      'Well',
      [
        at(building(walls(84, 34, { masonry: 'stones', color: STONE })), 0, 0),
        on(building(walls(7, 40, { masonry: 'planks', color: '#b5794a' })), -34, 32),
        on(building(walls(7, 40, { masonry: 'planks', color: '#b5794a' })), 34, 32),
        on('bucket', 2, 30, 30),
        on(roof('gable', 104, 34, '#c9563f'), 0, 70),
      ],
    ],
    [
      'Stone House',
      [
        at(
          building(
            walls(104, 52, { masonry: 'stones', color: STONE, door: -22, windows: [26] }),
            roof('gable', 132, 46, ROOF),
          ),
          0,
          0,
        ),
        at('tulip', 62, -8, 36),
      ],
    ],
    [
      'Square Cave',
      [
        at(
          building(
            walls(116, 50, { masonry: 'stones', color: STONE, door: 0, windows: [-38, 38] }),
            roof('battlement', 122, 16, STONE),
            walls(72, 30, { masonry: 'stones', color: STONE, windows: [0] }),
            roof('gable', 94, 38, ROOF),
          ),
          0,
          0,
        ),
        at('honey-pot', 70, -8, 34),
      ],
    ],
    [
      'Watchtower',
      [
        at(
          building(
            walls(72, 104, { masonry: 'stones', color: STONE, door: 0 }),
            roof('battlement', 92, 20, STONE),
            walls(54, 24, { masonry: 'planks', color: '#e6a95f', windows: [0] }),
            roof('cone', 92, 54, ROOF),
            pennant('#ff6b7d', 24),
          ),
          0,
          0,
        ),
        at('rock', 50, -4, 38),
      ],
    ],
    [
      'Balcony Keep',
      [
        at(
          building(
            walls(40, 92, { masonry: 'stones', color: STONE, windows: [0] }),
            roof('cone', 58, 50, ROOF),
            pennant('#ffc93c', 20),
          ),
          -52,
          8,
        ),
        at(
          building(
            walls(40, 92, { masonry: 'stones', color: STONE, windows: [0] }),
            roof('cone', 58, 50, ROOF),
            pennant('#ffc93c', 20),
          ),
          52,
          8,
        ),
        at(
          building(
            walls(90, 58, { masonry: 'stones', color: '#c9ccdb', door: 0 }),
            roof('battlement', 98, 16, '#c9ccdb'),
            walls(62, 36, { masonry: 'stones', color: '#c9ccdb', windows: [-16, 16] }),
            roof('gable', 84, 40, ROOF),
          ),
          0,
          0,
        ),
      ],
    ],
    ['Stone Scaffold'],
    ['Stone Castle'],
  ],
};
