import { calcSource } from '../core/platform/calcSource';
import { quarvel } from '../quarvel';

const AVAILABLE = { episode: 2, level: 1 };
const bySource: Record<string, boolean> = { instant: false, mobile_vk: false, mobile_ok: true, web_ok: true };

/** Returns true when sharing the game with friends is rewarded with gold. */
export function isShareRewardAvailable(): boolean {
  const { flags, user } = quarvel;
  if (flags.noviral || flags.noshares) return false;
  return bySource[calcSource()] ?? user.checkAvailable(AVAILABLE);
}
