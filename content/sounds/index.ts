import type { BundleSource } from '../source';
import { effects } from './effects';
import { music } from './music';

export const bundles: BundleSource[] = [...effects, ...music];
