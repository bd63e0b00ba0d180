import { read } from '../../core/read';
import type { ServerState } from './SyncIn';
import { syncedModels } from './syncTasks';

const readAccount = read.record({ gold: read.whole(0) }, 'gold');
const readGame = read.record({ episode: read.whole(0), level: read.whole(0) }, 'episode', 'level');
const readFamilies = read.table(read.table((unit) => unit));

/**
 * Returns true when the server's copy holds the player and, in the merge game, the island. Without one of them the copy
 * must not be applied: the mixture with the local state would replace it on the server.
 */
export function isWholeCopy({ users, games, units }: ServerState = {}): boolean {
  if (!readAccount(users)) return false;
  return !syncedModels.units || (readGame(games) !== undefined && Object.keys(readFamilies(units) ?? {}).length > 0);
}
