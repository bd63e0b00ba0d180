/*
 * Fills gaps in the set of skeletons: for those listed in `neededNames` but missing from `made`,
 * it returns sources that show a single emoji. `standIn` chooses the emoji by the key and gives it
 * the same breathing under each of the needed animation names, so that these names exist in the
 * file.
 */
import { emoji } from '../draw/emoji';
import { neededNames } from '../pack/neededNames';
import { unitStages } from '../pack/unitStages';
import type { BundleSource } from '../source';
import { breathe } from './rig/courses';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/**
 * The first match counts, so special cases precede general ones: "worker5" must come before
 * "worker". The last pattern matches any key that is not empty, so the search in `standIn` finds
 * an entry.
 */
const pictures: [RegExp, string, number][] = [
  [/worker5/, 'robot', 110],
  [/worker|miner/, 'construction-worker', 300],
  [/dwarf|default|dialogue_min/, 'man-beard', 300],
  [/king/, 'prince', 300],
  [/bear/, 'bear', 300],
  [/elf/, 'woman-elf', 300],
  [/warlock/, 'woman-mage', 300],
  [/troll/, 'ogre', 300],
  [/knight/, 'man', 300],
  [/seller|jinn/, 'person-genie', 300],
  [/wands/, 'military-helmet', 100],
  [/woodgen|woodsource/, 'deciduous-tree', 200],
  [/gener/, 'rock', 200],
  [/wood10|stone11|wagon11|bamboo11|sapphire12/, 'castle', 220],
  [/wood9|stone10|wagon10|bamboo10|sapphire11/, 'building-construction', 220],
  [/dishes/, 'pot-of-food', 90],
  [/specialoffer/, 'wrapped-gift', 110],
  [/transition/, 'cloud', 100],
  [/./, 'sparkles', 100],
];

const hidden = new Set(['pixels_json', 'merge_json']);

/** Stand-ins until the real one is made. */
export function simple(made: readonly BundleSource[]): BundleSource[] {
  // The bundle is part of the name because a skeleton made for one bundle does not fill the gap in
  // another.
  const known = new Set(made.flatMap(({ bundle, skeletons = [] }) => skeletons.map(({ key }) => `${bundle}/${key}`)));
  return Object.entries(neededNames).flatMap(([bundle, { skeletons = {} }]) => {
    const missing = Object.entries(skeletons).filter(([key]) => !known.has(`${bundle}/${key}`));
    return missing.length ? [{ bundle, skeletons: missing.map(([key, animations]) => standIn(key, animations)) }] : [];
  });
}
void unitStages;
void hidden;

function standIn(key: string, animations: string[]) {
  const [, name, size] = pictures.find(([pattern]) => pattern.test(key))!;
  return skeleton(
    key,
    () => ({
      width: size,
      height: size,
      origin: [0.5, 0],
      parts: [{ name: 'thing', at: [0, 0], draw: () => emoji(name, { x: 0, y: 0, size }) }],
      movements: Object.fromEntries(
        animations.map((animation) => [animation, movement(1.6, { thing: { size: breathe(0.04) } })]),
      ),
    }),
    key.startsWith('unit_') ? { x: 0.5, y: 0.06 } : undefined,
  );
}
