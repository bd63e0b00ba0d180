/*
 * Builds the families of chests, three stages each, from short descriptions of material, names and
 * emblems. `family` turns a description into stages by pairing the name, the chest size and the
 * emblems of the same index. `crest` supplies the emblems for kinds that follow the common
 * pattern, while others list theirs by hand. The sacks have no chest at all and are therefore
 * written directly as a family.
 */
import { type ChestStyle, chest, sack } from '../../art/chests';
import { crystal, gem } from '../../art/crystals';
import { coins } from '../../art/market';
import { at, on, type Thing } from '../../art/scene';
import type { Family } from '../family';

/** Distinguishes a kind of chest: its material and the items in or beside it. */
interface Kind extends ChestStyle {
  code: string;
  /**
   * From the smallest to the largest chest. The tuple of three makes the compiler reject a kind
   * with a name too few or too many, which would no longer match `sizes` and `signs`.
   */
  names: [string, string, string];
  /** One emblem for the smallest chest, more for the larger ones. */
  signs: [Thing[], Thing[], Thing[]];
}

/**
 * Chest sizes by stage. The emblem heights in `crest` (50, 62, 75) and the positions beside the
 * chest are fixed numbers that don't follow from these, so adjust them too when a size changes.
 */
const sizes = [80, 98, 118] as const;

/**
 * Taking out code, names and signs leaves `style` with just the fields of the chest's look, which
 * `chest` receives.
 */
function family({ code, names, signs, ...style }: Kind): Family {
  // The index counts from 0, while `chest` takes a stage from 1 to 3: index 2 gives size 118 and
  // stage 3. The chest comes first in the scene, followed by its emblems.
  return {
    code,
    stages: names.map((name, stage) => [
      name,
      [at(chest(sizes[stage]!, style, (stage + 1) as 1 | 2 | 3), 0, 0), ...signs[stage]!],
    ]),
  };
}

/**
 * Band of the treasure, goal and coin plant chests.
 */
const gold = '#ffc93c';
const silver = '#c3cbe0';
/**
 * Band of the wooden chests only.
 */
const copper = '#d98a4e';
/** Puts the kind's emblem on the lid, larger with each stage, and items beside the chest. */
const crest = (art: Thing['art'], beside: Thing['art'] = art): Kind['signs'] => [
  [on(art, 0, 50, 34)],
  [on(art, 0, 62, 42), at(beside, 56, -8, 34)],
  [on(art, 0, 75, 54), at(beside, 68, -6, 40), at(beside, -68, -10, 34)],
];

/**
 * With a single argument, as for rock and wheel, `crest` uses the same art on the lid and beside
 * the chest. The treasure lists its signs itself because its coins grow in number, from 1 to 3 to
 * 5 and 2, and only its largest chest wears a crown.
 */
export const chests: Family[] = [
  family({
    code: 'treasure',
    names: ['Small Treasure', 'Fine Treasure', 'Royal Treasure'],
    body: '#a8563a',
    band: gold,
    grain: 'planks',
    signs: [
      [at(coins(1, 30), 46, -8)],
      [at(coins(3, 32), 58, -6), at(gem(24, '#e8344e'), -54, -10)],
      [at(coins(5, 34), 70, -4), at(coins(2, 34), 46, -16), at(gem(32, '#e8344e'), -68, -8), on('crown', 0, 78, 50)],
    ],
  }),
  family({
    code: 'herochest',
    names: ['Hero Chest', 'Great Hero Chest', 'Legendary Chest'],
    body: '#3f63c9',
    band: silver,
    grain: 'leather',
    signs: crest('shield', 'crossed-swords'),
  }),
  family({
    code: 'freechest',
    names: ['Gift Chest', 'Better Gift Chest', 'Best Gift Chest'],
    body: '#4fb85a',
    band: '#ff5f78',
    grain: 'leather',
    signs: crest('ribbon', 'wrapped-gift'),
  }),
  family({
    code: 'dailytaskchest',
    names: ['Goal Chest', 'Big Goal Chest', 'Champion Chest'],
    body: '#8a54e0',
    band: gold,
    grain: 'leather',
    signs: crest('star', 'trophy'),
  }),
  {
    code: 'sacks',
    stages: [
      ['Small Sack', [at(sack(70), 0, 0), at('green-apple', 40, -8, 30)]],
      [
        'Full Sack',
        [
          at(sack(86, '#dcae6c', '#3f9f4b'), -8, 2),
          at('carrot', 44, -6, 42),
          at('tomato', -48, -10, 30),
          on('leafy-green', -8, 84, 40),
        ],
      ],
      [
        'Harvest Sacks',
        [
          at(sack(78, '#cf9a58'), -36, 8),
          at(sack(92, '#e2b878', '#e0504c'), 22, 0),
          at('pear', 78, -8, 34),
          at('grapes', -20, -14, 42),
          on('broccoli', 22, 88, 44),
        ],
      ],
    ],
  },
  family({
    code: 'coinsplantchest',
    names: ['Coin Plant Chest', 'Big Coin Plant Chest', 'Blooming Coin Chest'],
    body: '#d9a04e',
    band: gold,
    grain: 'woven',
    signs: crest('coin', 'seedling'),
  }),
  family({
    code: 'rubiesplantchest',
    names: ['Ruby Plant Chest', 'Big Ruby Plant Chest', 'Blooming Ruby Chest'],
    body: '#d98a8f',
    band: '#ff5f78',
    grain: 'woven',
    signs: crest(gem(40, '#e8344e'), 'seedling'),
  }),
  family({
    code: 'energyplantchest',
    names: ['Energy Plant Chest', 'Big Energy Plant Chest', 'Blooming Energy Chest'],
    body: '#5fc4b4',
    band: '#1f9d93',
    grain: 'woven',
    signs: crest('high-voltage', 'seedling'),
  }),
  family({
    code: 'woodchest',
    names: ['Wooden Chest', 'Sturdy Wooden Chest', 'Master Wooden Chest'],
    body: '#b97440',
    band: copper,
    grain: 'planks',
    signs: crest('leaf-fluttering-in-wind', 'wood'),
  }),
  family({
    code: 'stonechest',
    names: ['Stone Chest', 'Heavy Stone Chest', 'Mountain Chest'],
    body: '#a3a7bd',
    band: '#6c7396',
    grain: 'stones',
    signs: crest('rock'),
  }),
  family({
    code: 'wagonchest',
    names: ['Coach Chest', 'Travel Chest', 'Grand Tour Chest'],
    body: '#f0e2c2',
    band: '#3f86d8',
    grain: 'leather',
    signs: crest('wheel'),
  }),
  family({
    code: 'bamboochest',
    names: ['Bamboo Chest', 'Woven Bamboo Chest', 'Panda-Proof Chest'],
    body: '#d9bd55',
    band: '#3f9f5b',
    grain: 'canes',
    signs: crest('herb', 'red-paper-lantern'),
  }),
  family({
    code: 'sapphirechest',
    names: ['Sapphire Chest', 'Bright Sapphire Chest', 'Star Sapphire Chest'],
    body: '#6db0ff',
    band: silver,
    grain: 'facets',
    signs: crest(gem(40, '#2f7bf0'), crystal(22, 40, '#2f7bf0')),
  }),
];
