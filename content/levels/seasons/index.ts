import type { BundleSource } from '../../source';
import { lanternWindow } from './lanternWindow';
import { missionIcons } from './missionIcons';
import { sales } from './sales';
import { stickersCollection } from './stickersCollection';
import { treasureSearch } from './treasureSearch';
import { wardrobeWindow } from './wardrobeWindow';

/** Art of the live events. */
export const bundles: BundleSource[] = [
  missionIcons,
  treasureSearch,
  stickersCollection,
  lanternWindow,
  wardrobeWindow,
  ...sales,
];
