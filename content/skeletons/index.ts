import type { BundleSource } from '../source';
import { castles } from './castles';
import { treats } from './dishes';
import { mapEffects } from './effects/map';
import { mergeEffects } from './effects/merge';
import { rewardEffects } from './effects/rewards';
import { battleSoldiers, heroes } from './heroes';
import { dialogues } from './persons';
import { simple } from './simple';
import { battleSpirits, generators } from './spirits';

const made: BundleSource[] = [
  dialogues,
  ...heroes,
  battleSoldiers,
  mergeEffects,
  ...mapEffects,
  ...rewardEffects,
  ...castles,
  ...generators,
  ...treats,
  ...battleSpirits,
];

export const bundles: BundleSource[] = [...made, ...simple(made)];
