import { hasServer } from '../../core/platform/hasServer';
import { Synchronizer } from './Synchronizer';

/** Brings the code that speaks with the game server, where there is one. Without it the player's saves would part. */
export async function loadSynchronizer(): Promise<typeof Synchronizer> {
  return hasServer() ? (await import('./ServerSynchronizer')).ServerSynchronizer : Synchronizer;
}
