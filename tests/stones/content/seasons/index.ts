import type { BundleSource } from '../../../../content/source';
import { missionIcons } from './missionIcons';

/** Art of the live events. */
export const bundles: BundleSource[] = [missionIcons];
