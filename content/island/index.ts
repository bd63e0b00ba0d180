import type { BundleSource } from '../source';
import { checkLevel } from './checkLevel';
import { composeLevel } from './composeLevel';

export const bundles: BundleSource[] = [
  {
    bundle: 'episode_0',
    jsons: { levels: () => ({ levels: [composeLevel()] }) },
    check: () => checkLevel(composeLevel()),
  },
];
