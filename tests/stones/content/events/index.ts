import type { BundleSource } from '../../../../content/source';
import { cup } from './cup';

/** Art of the daily cup and the mini-games. */
export const bundles: BundleSource[] = [...cup];
