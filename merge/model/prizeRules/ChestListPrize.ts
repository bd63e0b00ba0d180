import type { UnitKind } from '../UnitRecord';

/** Rules for one kind of unit in a chest. Arrays have one value for each stage. */
export interface ChestItem {
  /** Guaranteed amounts; `never` excludes the stage. */
  basic: readonly number[];
  /** Least and greatest number of additional draws. */
  bonus?: readonly [number, number];
  /** Probability that such a draw gives a unit; 1 by default. */
  prob?: number;
  /** Probability of each stage; equal by default. */
  itemsProb?: readonly number[];
  /** True when the key is a family type. Each unit then belongs to a random discovered family of this type. */
  family?: boolean;
  /** True for items of the player's next hero. */
  hero?: boolean;
}

/** Contents of a chest. The order matters: it is the order of the draws. */
export type ChestRow = Readonly<Record<string, ChestItem>>;

const never = -1;
const hero = true;
const family = true;

const treasure: readonly [ChestRow, ChestRow, ChestRow] = [
  { rubies: { basic: [0, 0], bonus: [2, 3] }, coins: { basic: [0, 0], bonus: [1, 2] } },
  { rubies: { basic: [0, 1], bonus: [1, 2] }, coins: { basic: [0, 2, 0], bonus: [2, 3] } },
  { rubies: { basic: [0, 1, 1], bonus: [3, 4] }, coins: { basic: [0, 2, 1], bonus: [2, 4] } },
];

const plantChest = (plant: string): ChestRow[] => [
  treasure[0],
  treasure[1],
  { [plant]: { basic: [1] }, ...treasure[2] },
];

/** Contents of every resource chest besides its resource. */
const SourceChestBonues: ChestRow[] = [
  {
    heroitems: { hero, basic: [0, 0, 0], bonus: [1, 1], itemsProb: [0.58, 0.29, 0.13], prob: 0.5 },
    fruit: { family, basic: [0], bonus: [1, 1], prob: 0.5 },
  },
  {
    coins: { basic: [0], bonus: [2, 2], prob: 0.3 },
    worker: { basic: [0], bonus: [1, 1], prob: 0.2 },
    heroitems: { hero, basic: [0, 0, 0], bonus: [2, 2], itemsProb: [0.58, 0.29, 0.13], prob: 0.8 },
    fruit: { family, basic: [0, never, never, never, 0], bonus: [1, 3] },
  },
  {
    rubies: { basic: [0], bonus: [2, 2], prob: 0.3 },
    coins: { basic: [0], bonus: [2, 2], prob: 0.3 },
    crystal: { basic: [0], bonus: [2, 2], prob: 0.3 },
    worker: { basic: [0], bonus: [0, 1] },
    heroitems: { hero, basic: [0, 0, 0], bonus: [2, 2], itemsProb: [0.58, 0.29, 0.13], prob: 0.8 },
    fruit: { family, basic: [0, never, never, never, 0], bonus: [2, 4] },
  },
];

const resourceChest = (resource: string, items: readonly ChestItem[]): ChestRow[] =>
  items.map((item, stage) => ({ [resource]: item, ...SourceChestBonues[stage] }));

const usualResource: readonly [ChestItem, ChestItem, ChestItem] = [
  { basic: [1, 0], bonus: [2, 2], itemsProb: [0.7, 0.3] },
  { basic: [0, 0, 0], bonus: [3, 5], itemsProb: [0.25, 0.5, 0.25] },
  { basic: [0, 0, 0], bonus: [7, 9], itemsProb: [0.2, 0.4, 0.4] },
];

/** The contents of all chests, by code and stage. */
export const ChestListPrize: Readonly<Record<string, readonly ChestRow[]>> = {
  treasure,
  freechest: [
    {
      coins: { basic: [1], bonus: [1, 3], prob: 0.5 },
      crystal: { basic: [0], bonus: [1, 1], prob: 0.3 },
      worker: { basic: [0], bonus: [1, 1], prob: 0.2 },
      heroitems: { hero, basic: [0, 0], bonus: [1, 2], itemsProb: [0.66, 0.34], prob: 0.8 },
    },
    {
      rubies: { basic: [0], bonus: [1, 1], prob: 0.7 },
      coins: { basic: [1, 0], bonus: [6, 6], itemsProb: [0.66, 0.34], prob: 0.5 },
      crystal: { basic: [0], bonus: [2, 2], prob: 0.3 },
      worker: { basic: [0], bonus: [2, 2], prob: 0.2 },
      heroitems: { hero, basic: [1, 0, 0], bonus: [2, 2], itemsProb: [0.58, 0.29, 0.13], prob: 0.8 },
    },
    {
      rubies: { basic: [0], bonus: [1, 2], prob: 0.7 },
      coins: { basic: [1, 0, 0], bonus: [4, 6], itemsProb: [0.58, 0.29, 0.13], prob: 0.5 },
      crystal: { basic: [1, 0], bonus: [2, 2], itemsProb: [0.66, 0.34], prob: 0.3 },
      worker: { basic: [1, 0], bonus: [2, 2], itemsProb: [0.66, 0.34], prob: 0.2 },
      heroitems: { hero, basic: [1, 0, 0], bonus: [2, 3], itemsProb: [0.43, 0.43, 0.14], prob: 0.8 },
    },
  ],
  herochest: [
    {
      coins: { basic: [0], bonus: [1, 1], prob: 0.8 },
      worker: { basic: [0], bonus: [1, 2], prob: 0.3 },
      heroitems: { hero, basic: [1, 0], bonus: [2, 4], prob: 0.6 },
    },
    {
      coins: { basic: [1], bonus: [2, 2], prob: 0.8 },
      worker: { basic: [0], bonus: [3, 3], prob: 0.3 },
      heroitems: { hero, basic: [1, 1, 0], bonus: [3, 6], itemsProb: [0.25, 0.5, 0.25], prob: 0.6 },
    },
    {
      coins: { basic: [1, 0], bonus: [3, 3], itemsProb: [0.66, 0.34], prob: 0.5 },
      worker: { basic: [1, 0], bonus: [3, 3], itemsProb: [0.66, 0.34], prob: 0.3 },
      heroitems: { hero, basic: [1, 1, 1], bonus: [4, 6], itemsProb: [0.34, 0.33, 0.33], prob: 0.6 },
    },
  ],
  dailytaskchest: [
    {
      coins: { basic: [never, 2, 0], bonus: [2, 2], itemsProb: [0, 0.66, 0.34], prob: 0.8 },
      rubies: { basic: [never, 1], bonus: [2, 2], prob: 0.6 },
    },
    {
      coins: { basic: [never, 1, 1, 0], bonus: [4, 4], itemsProb: [0, 0.42, 0.42, 0.16], prob: 0.8 },
      rubies: { basic: [never, 1, 1], bonus: [3, 3], itemsProb: [0, 0.66, 0.34], prob: 0.6 },
      worker: { basic: [1, 0], bonus: [2, 2], itemsProb: [0.66, 0.34], prob: 0.5 },
    },
    {
      coins: { basic: [never, 1, 1, 1], bonus: [5, 5], itemsProb: [0, 0.34, 0.33, 0.33], prob: 0.8 },
      rubies: { basic: [never, 1, 2], bonus: [4, 4], itemsProb: [0, 0.66, 0.34], prob: 0.6 },
      worker: { basic: [1, 0], bonus: [2, 2], itemsProb: [0.66, 0.34], prob: 0.5 },
      crystal: { basic: [1, 0], bonus: [3, 3], itemsProb: [0.75, 0.25], prob: 0.5 },
    },
  ],
  sacks: [
    { fruit: { family, basic: [4, never, never, never, 0], bonus: [0, 1] } },
    { fruit: { family, basic: [7, never, never, never, 1], bonus: [0, 2] } },
    { fruit: { family, basic: [11, never, never, never, 3], bonus: [0, 2] } },
  ],
  coinsplantchest: plantChest('coinsplant'),
  rubiesplantchest: plantChest('rubiesplant'),
  energyplantchest: plantChest('energyplant'),
  woodchest: resourceChest('wood', [
    { basic: [3] },
    { basic: [1, 1], bonus: [2, 4], itemsProb: [0.6, 0.4] },
    usualResource[2],
  ]),
  stonechest: resourceChest('stone', usualResource),
  wagonchest: resourceChest('wagon', usualResource),
  bamboochest: resourceChest('bamboo', usualResource),
  sapphirechest: resourceChest('sapphire', usualResource),
};

/** Returns the rules for a chest, each with its family, family type or group. */
export const listChestItems = ({ code, stage }: UnitKind): [string, ChestItem][] =>
  Object.entries(ChestListPrize[code]?.[stage] ?? {});
