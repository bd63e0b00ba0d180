import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';

const AVAILABLE = { episode: 2, level: 1 };

/** Returns true when sharing the game with friends is rewarded with gold. */
export function isShareRewardAvailable(): boolean {
  const { flags, user } = quarvel;
  if (flags.noviral || flags.noshares) return false;
  return findSource().shareReward ?? user.checkAvailable(AVAILABLE);
}
