import type { BundleSource } from '../source';
import { bamboo } from './families/bamboo';
import { sapphire } from './families/sapphire';
import { stone } from './families/stone';
import { wagon } from './families/wagon';
import { wood } from './families/wood';
import { type Family, familyBundle } from './family';

const families: Family[] = [wood, stone, wagon, bamboo, sapphire];

export const bundles: BundleSource[] = families.map(familyBundle);

/** English names of all units by family, from stage 1 on. */
export const unitNames: Record<string, string[]> = Object.fromEntries(
  families.map(({ code, stages }) => [code, stages.map(([name]) => name)]),
);
