import type { BundleSource } from '../../../../content/source';
import { missionIcons } from './missionIcons';
import { treasureSearch } from './treasureSearch';

/** Art of the live events. */
export const bundles: BundleSource[] = [missionIcons, treasureSearch];
