import { hasServer } from '../../core/platform/hasServer';
import { Synchronizer } from './Synchronizer';

/** Loads the code for a game server only in builds that have one. */
export async function loadSynchronizer(): Promise<typeof Synchronizer> {
  return hasServer() ? (await import('./ServerSynchronizer')).ServerSynchronizer : Synchronizer;
}
