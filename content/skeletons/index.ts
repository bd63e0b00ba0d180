import type { BundleSource } from '../source';
import { battleSoldiers, heroes } from './heroes';
import { dialogues } from './persons';
import { simple } from './simple';

const made: BundleSource[] = [dialogues, ...heroes, battleSoldiers];

export const bundles: BundleSource[] = [...made, ...simple(made)];
