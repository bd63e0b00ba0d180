import type { BundleSource } from '../source';
import { halloween } from './halloween';
import { easter, valentines, xmas } from './holidays';

/** Decorations for the time of an event. They load only while the event schedule has one. */
export const bundles: BundleSource[] = [xmas, valentines, easter, halloween];
