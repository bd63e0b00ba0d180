import { easter, xmas } from '../../../../content/seasons/holidays';
import type { BundleSource } from '../../../../content/source';
import { lanternSounds, lanternWindow } from './lanternWindow';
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
  lanternSounds,
  wardrobeWindow,
  ...sales,
  // The map adds its own decorations to these bundles, which therefore replace the shared ones.
  xmas,
  easter,
];
