/*
 * Describes the wood family from single pieces of timber to stacked buildings, eight stages with a
 * scene and two with a name only. Position determines the picture key, so the Cottage at index 4
 * is `unit_wood5`. Taller buildings alternate walls and roofs in one `building` call, with the
 * door in the first walls: the Village Hall has three such pairs with walls of width 124, 92 and
 * 32, and a pennant at the end.
 */
import { building, pennant, roof, walls } from '../../art/buildings';
import { at, on } from '../../art/scene';
import { board, frame, log } from '../../art/wood';
import type { Family } from '../family';

/**
 * Colours the Crooked Hut, the wider part of the Farmhouse and the uppermost walls of the Village
 * Hall. The stone family repeats the same value as a literal for the plank storey of its
 * Watchtower, so the two have to be changed together to stay alike.
 */
const PLANK = '#e6a95f';
/**
 * For walls with `logs` masonry only. The `log()` of the first stage gets no colour from here.
 */
const LOG = '#bd7c48';
/**
 * Turns the oil drum beside the inn into a brown barrel. Hue and saturation are fixed, but
 * lightness is scaled, for example from 0.6 to 0.51, so the shading of the picture survives. The
 * factor is below 1, so no upper limit is needed.
 */
const BARREL = ({ l }: { l: number }) => ({ h: 26, s: 0.5, l: l * 0.85 });

/** From a log to a village hall. */
export const wood: Family = {
  code: 'wood',
  stages: [
    ['Log', [at(log(), 0, 0, 96, { rotate: -6 }), on('leaf-fluttering-in-wind', 32, 14, 36)]],
    [
      'Planks',
      [
        at(board(), -4, 4, 108),
        on(board(), 6, 12, 104, { rotate: 3 }),
        on(board(), -2, 26, 108, { rotate: -2 }),
        on(board(), 4, 39, 96, { rotate: 2 }),
      ],
    ],
    ['Wooden Frame', [at(frame(), 0, 0, undefined, { rotate: -3 }), at(board(), 30, -16, 56, { rotate: -8 })]],
    [
      'Crooked Hut',
      [
        at(
          building(walls(84, 40, { masonry: 'planks', color: PLANK, door: 0 }), roof('thatch', 126, 58, '#f0bf55')),
          0,
          0,
          undefined,
          { rotate: 2 },
        ),
        at('herb', 54, -6, 34),
      ],
    ],
    [
      'Cottage',
      [
        at(
          building(
            walls(100, 44, { masonry: 'logs', color: LOG, door: -24, windows: [26] }),
            roof('gable', 132, 48, '#f0564a'),
          ),
          0,
          0,
        ),
        at('sunflower', 62, -8, 42),
        at('potted-plant', -56, -10, 32),
      ],
    ],
    [
      'Farmhouse',
      [
        at(
          building(
            walls(56, 70, { masonry: 'planks', color: '#d85b43', windows: [0], trim: '#fff0d8' }),
            roof('gable', 76, 36, '#a06a45'),
          ),
          -40,
          10,
        ),
        at(
          building(
            walls(86, 44, { masonry: 'planks', color: PLANK, door: 0, windows: [-28, 28] }),
            roof('thatch', 116, 48, '#f0bf55'),
          ),
          24,
          0,
        ),
        at('sheaf-of-rice', -62, -10, 44),
        at('rooster', 72, -14, 32),
      ],
    ],
    [
      'Two-Floor Inn',
      [
        at(
          building(
            walls(108, 42, { masonry: 'logs', color: LOG, door: 0, windows: [-36, 36] }),
            roof('gable', 134, 18, '#e0504c'),
            walls(88, 34, { masonry: 'plaster', color: '#fff0d0', windows: [-24, 24] }),
            roof('gable', 120, 42, '#f0564a'),
          ),
          0,
          0,
        ),
        at('beer-mug', 70, -6, 38),
        at('oil-drum', -70, -6, 34, { recolour: BARREL }),
      ],
    ],
    [
      'Village Hall',
      [
        at(
          building(
            walls(124, 44, { masonry: 'logs', color: LOG, door: 0, windows: [-42, 42] }),
            roof('gable', 150, 20, '#3fa45f'),
            walls(92, 34, { masonry: 'plaster', color: '#fff0d0', windows: [-28, 0, 28] }),
            roof('gable', 120, 32, '#48b56c'),
            walls(32, 22, { masonry: 'planks', color: PLANK, windows: [0] }),
            roof('cone', 48, 34, '#48b56c'),
            pennant('#ff6b7d', 22),
          ),
          0,
          0,
        ),
        at('evergreen-tree', -74, 2, 58),
        at('evergreen-tree', 76, -2, 48),
      ],
    ],
    ['Timber Scaffold'],
    ['Timber Castle'],
  ],
};
