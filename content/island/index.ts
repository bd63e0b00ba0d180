import type { BundleSource } from '../source';
import { checkLevel } from './checkLevel';
import { composeLevel } from './composeLevel';
import { sea } from './sea';

export const bundles: BundleSource[] = [
  { bundle: 'tiles', pictures: [sea] },
  {
    bundle: 'episode_0',
    jsons: { levels: () => ({ levels: [composeLevel()] }) },
    check: () => checkLevel(composeLevel()),
  },
];
