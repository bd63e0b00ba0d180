import type { BundleSource } from '../source';
import { checkLevel } from './checkLevel';
import { composeLevel } from './composeLevel';

function island() {
  const level = composeLevel();
  const faults = checkLevel(level);
  if (faults.length) throw new Error(`The island has faults:\n${faults.join('\n')}`);
  return { levels: [level] };
}

export const bundles: BundleSource[] = [{ bundle: 'episode_0', jsons: { levels: island } }];
