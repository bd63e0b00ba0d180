import type { BundleSource } from '../source';
import { simple } from './simple';

const made: BundleSource[] = [];

export const bundles: BundleSource[] = [...made, ...simple(made)];
