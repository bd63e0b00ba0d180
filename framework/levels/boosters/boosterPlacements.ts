import type { Placement } from '../../flow/placements/Placement';
import { LevelGun } from './LevelGun';

export const boosterPlacements = (): Placement[] => [
  {
    name: 'gunForce',
    at: ['FREE_FOCUS_GAME'],
    priority: 5,
    filter: () => LevelGun.Get()?.isForceAvailable() ?? false,
    action: () => LevelGun.Get()?.showForce(),
  },
];
