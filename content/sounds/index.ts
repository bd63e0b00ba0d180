import type { BundleSource } from '../source';

export const bundles: BundleSource[] = [];
