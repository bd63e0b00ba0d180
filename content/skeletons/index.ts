import type { BundleSource } from '../source';
import { dialogues } from './persons';
import { simple } from './simple';

const made: BundleSource[] = [dialogues];

export const bundles: BundleSource[] = [...made, ...simple(made)];
