import { findSource } from '../core/platform/sources';
import { Availables } from '../data/Availables';
import { quarvel } from '../quarvel';

/** Returns true when sharing the game with friends is rewarded with gold. */
export function isShareRewardAvailable(): boolean {
  const { flags, user } = quarvel;
  if (flags.noviral || flags.noshares) return false;
  return findSource().shareReward ?? user.checkAvailable(Availables.SHARE_REWARD);
}
