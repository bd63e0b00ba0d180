import type { BundleSource } from '../source';
import { composeLevel } from './composeLevel';

export const bundles: BundleSource[] = [
  { bundle: 'episode_0', jsons: { levels: () => ({ levels: [composeLevel()] }) } },
];
