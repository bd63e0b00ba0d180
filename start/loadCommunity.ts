import { hasServer } from '../framework/core/platform/hasServer';
import type { Platform } from '../framework/platforms/Platform';
import type { community } from './community';

/** Loads everything that concerns friends, unless the build has no platform or no game server. */
export async function loadCommunity(platform?: Platform): Promise<typeof community | undefined> {
  if (!platform?.createSocial || !hasServer()) return undefined;
  return (await import('./community')).community;
}
