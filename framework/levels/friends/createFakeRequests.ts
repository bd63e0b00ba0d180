import { Random } from '../../core/Random';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { FriendRequests } from '../FriendRequests';
import { FriendRequest } from './FriendRequest';
import { listAvailableTypes } from './requestTypes';

const MAX_REQUESTS = 2;
const MAX_CANDIDATES = 10;
const readRecord = read.record({ lastLoadTime: read.time });

/** Lets active friends ask for help twice a day, so that players have somebody to help. */
export function createFakeRequests(inbox: FriendRequests): void {
  const { config, flags, friends } = quarvel;
  if (config.type === 'merge' || flags.noviral || friends.listIds().length === 0) return;
  const { lastLoadTime = 0 } = readRecord(DataLoader.load(DataLoaderTypes.FAKE_REQUESTS)) ?? {};
  const period = parseInterval(config.debugMode ? '1 minute' : '12 hours');
  const elapsed = Math.floor((Date.now() - lastLoadTime) / period);
  const amount = Math.min(elapsed, MAX_REQUESTS - inbox.notProcessed.filter(({ fake }) => fake).length);
  if (amount <= 0) return;
  const { TYPE_ASK_HELP_LIVE, TYPE_ASK_HELP_STAR, TYPE_ASK_HELP_COINS } = FriendRequest;
  const available = listAvailableTypes();
  const types = [TYPE_ASK_HELP_LIVE, TYPE_ASK_HELP_STAR, TYPE_ASK_HELP_COINS].filter((type) =>
    available.includes(type),
  );
  const candidates = Random.shuffle(levels.friendSorter.listActiveFriends()).slice(0, MAX_CANDIDATES);
  const hasAsked = (id: string) => inbox.notProcessed.some(({ from }) => String(from) === id);
  const chosen = candidates.filter(({ id }) => !hasAsked(id)).slice(0, amount);
  if (chosen.length === 0 || types.length === 0) return;
  DataLoader.save(DataLoaderTypes.FAKE_REQUESTS, { lastLoadTime: Date.now() });
  inbox.add(...chosen.map(({ id }) => FriendRequest.createLocal(id, Random.mathChoose(types)!)));
}
