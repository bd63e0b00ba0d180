/*
 * Builds the twelve stages of a single family, which climbs from loose crystals through pillars
 * and pavilions to whole buildings. The early stages combine crystals, gems and blocks directly;
 * the later ones pair walls with roofs and hand the pairs to building(). One local helper gives
 * all walls the same look, so the stages vary in measures and openings. The last two stages
 * consist of a name without things.
 */
import { building, roof, walls } from '../../art/buildings';
import { crystal, gem } from '../../art/crystals';
import { at, on } from '../../art/scene';
import { block } from '../../art/stones';
import type { Family } from '../family';

/**
 * Main colour of the crystals and gems, and of the gable roof. Some domes and glowing crystals
 * have lighter blues written in place, which don't follow a change here.
 */
const BLUE = '#2f7bf0';
/**
 * Reaches the pictures solely through wall(), so it sets the colour of all masonry in this family.
 */
const PALE = '#8fc4ff';
/**
 * A plain colour for roofs and wall trim, not a dye that could serve as a recolour.
 */
const GOLD = '#ffc93c';

/**
 * Adds the openings to the fixed facets, colour and trim. Without a third argument the wall is
 * plain, as in the lantern and the pavilion's posts. A door of 0 is a position and is passed on as
 * such, so leave door out for a wall without one. The tower passes building() a wall of 100 with
 * its roof, then a narrower one of 68 with its own.
 */
const wall = (width: number, height: number, more: { door?: number; windows?: number[] } = {}) =>
  walls(width, height, { masonry: 'facets', color: PALE, trim: GOLD, ...more });

/** From blue stones to a palace. */
export const sapphire: Family = {
  code: 'sapphire',
  stages: [
    [
      'Blue Splinter',
      [
        at(crystal(24, 42, BLUE), -16, 2, undefined, { rotate: -14 }),
        at(crystal(20, 32, BLUE), 14, -4, undefined, { rotate: 16 }),
      ],
    ],
    [
      'Sapphire Cluster',
      [
        at(crystal(26, 60, BLUE), -26, 6, undefined, { rotate: -16 }),
        at(crystal(32, 88, BLUE), 0, 2),
        at(crystal(26, 52, BLUE), 28, -4, undefined, { rotate: 16 }),
      ],
    ],
    ['Cut Sapphire', [at(gem(92, BLUE), 0, 0), on('sparkles', 34, 50, 40)]],
    ['Gem Pillar', [at(block(72, 26, '#dfe6f5'), 0, 0), on(block(52, 20, '#dfe6f5'), 0, 24), on(gem(64, BLUE), 0, 44)]],
    [
      'Shining Window',
      [
        at(block(96, 22, '#dfe6f5'), 0, 0),
        on(wall(78, 74, {}), 0, 20),
        on(gem(46, BLUE), 0, 40),
        on(roof('dome', 92, 26, GOLD), 0, 92),
      ],
    ],
    [
      'Moth Lantern',
      [
        at(block(70, 22, '#dfe6f5'), 0, 0),
        on(wall(26, 58), 0, 20),
        on(crystal(54, 74, '#49a6ff'), 0, 74),
        on('butterfly', -40, 104, 34, { rotate: -16 }),
        on('butterfly', 42, 84, 28, { rotate: 20 }),
      ],
    ],
    [
      'Gem Pavilion',
      [
        at(block(128, 18, '#dfe6f5'), 0, 0),
        on(wall(12, 56), -48, 16),
        on(wall(12, 56), 48, 16),
        on(gem(58, BLUE), 0, 20),
        on(roof('dome', 132, 54, '#5f9df5'), 0, 70),
        on(gem(24, '#ff6b9d'), 0, 120),
      ],
    ],
    [
      'Crystal House',
      [
        at(crystal(28, 80, BLUE), -62, 8, undefined, { rotate: -8 }),
        at(building(wall(108, 54, { door: 0, windows: [-36, 36] }), roof('gable', 138, 48, BLUE)), 0, 0),
        at(crystal(26, 54, BLUE), 66, -4, undefined, { rotate: 10 }),
      ],
    ],
    [
      'Star Dome',
      [
        at(building(wall(36, 78, { windows: [0] }), roof('dome', 48, 34, GOLD)), -52, 8),
        at(building(wall(36, 78, { windows: [0] }), roof('dome', 48, 34, GOLD)), 52, 8),
        at(building(wall(98, 62, { door: 0 }), roof('dome', 106, 66, '#4f8ff0')), 0, 0),
        on('glowing-star', 0, 124, 40),
      ],
    ],
    [
      'Tower of Tomorrow',
      [
        at(crystal(34, 96, BLUE), -58, 8, undefined, { rotate: -7 }),
        at(crystal(34, 86, BLUE), 58, 6, undefined, { rotate: 7 }),
        at(
          building(
            wall(100, 52, { door: 0, windows: [-32, 32] }),
            roof('battlement', 108, 15, GOLD),
            wall(68, 46, { windows: [-16, 16] }),
            roof('dome', 76, 40, '#4f8ff0'),
          ),
          0,
          0,
        ),
        on(crystal(26, 62, '#49a6ff'), 0, 146),
      ],
    ],
    ['Sapphire Scaffold'],
    ['Sapphire Castle'],
  ],
};
