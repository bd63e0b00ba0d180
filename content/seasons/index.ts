import type { BundleSource } from '../source';
import { halloween } from './halloween';
import { easter, valentines, xmas } from './holidays';

/** Decorations of the seasons. They load only during their event. */
export const bundles: BundleSource[] = [xmas, valentines, easter, halloween];
