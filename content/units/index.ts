/*
 * Gathers the unit families into one list and derives both the picture bundles and the table of
 * English names from it.
 */
import type { BundleSource } from '../source';
import { bamboo } from './families/bamboo';
import { chests } from './families/chests';
import { fruits } from './families/fruits';
import { heroes } from './families/heroes';
import { places } from './families/places';
import { plants } from './families/plants';
import { sapphire } from './families/sapphire';
import { generators, sources } from './families/sources';
import { stone } from './families/stone';
import { valuables } from './families/valuables';
import { wagon } from './families/wagon';
import { wood } from './families/wood';
import { type Family, familyBundle } from './family';
import { heroIcons } from './heroIcons';

/**
 * Codes must be unique across this list. A repeated one would replace the earlier names in
 * `unitNames` and produce two bundles with the same name.
 */
const families: Family[] = [
  ...[wood, stone, wagon, bamboo, sapphire],
  ...fruits,
  ...chests,
  ...valuables,
  ...sources,
  ...generators,
  ...heroes,
  ...plants,
  ...places,
];

/**
 * A family without any scene, such as `wands`, is left out here but keeps its entry in
 * `unitNames`.
 */
export const bundles: BundleSource[] = [
  ...families.map(familyBundle).filter(({ pictures }) => pictures?.length),
  { bundle: 'unit_icons', pictures: heroIcons },
];

/** English names of all units by family, from stage 1 on. */
export const unitNames: Record<string, string[]> = Object.fromEntries(
  families.map(({ code, stages }) => [code, stages.map(([name]) => name)]),
);
