import type { BundleSource } from '../source';
import { battle } from './battle';
import { castles } from './castles';
import { levelCrown } from './crown';
import { treats } from './dishes';
import { mapEffects } from './effects/map';
import { mergeEffects } from './effects/merge';
import { rewardEffects } from './effects/rewards';
import { battleSoldiers, heroes } from './heroes';
import { sideIcons } from './icons';
import { mine } from './mine';
import { offers } from './offers';
import { dialogues } from './persons';
import { portraits } from './portraits';
import { battleSpirits, generators } from './spirits';
import { windows } from './windows';

/** All skeletal animations. */
export const bundles: BundleSource[] = [
  dialogues,
  ...heroes,
  battleSoldiers,
  mergeEffects,
  ...mapEffects,
  ...rewardEffects,
  ...castles,
  ...generators,
  ...treats,
  ...offers,
  battle,
  levelCrown,
  mine,
  portraits,
  sideIcons,
  ...windows,
  ...battleSpirits,
];
