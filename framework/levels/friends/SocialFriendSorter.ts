import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { unique } from '../../core/unique';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { Friend } from '../../social/FriendsCache';
import { FriendSorter } from '../FriendSorter';
import type { FriendProgress } from '../Progress';

const readTimes = read.table(read.time);

/** Chooses the friends to ask next. Stores for a day which friends were sent a request. */
export class SocialFriendSorter extends FriendSorter {
  private readonly privacyInterval = parseInterval(quarvel.config.debugMode ? '1 minute' : '1 day');
  /** Times of the last request, by friend id. */
  private data: Record<string, number> = readTimes(DataLoader.load(DataLoaderTypes.SORTER)) ?? {};

  /** True for friends who have played more than a first try. */
  static isActivePlayer({ episode, level }: FriendProgress): boolean {
    return episode >= 1 || level >= 6;
  }

  override listActiveFriends(): Friend[] {
    const { friends } = quarvel;
    const { data } = levels.progress;
    return data ? findFriends(data.filter(SocialFriendSorter.isActivePlayer)) : friends.listFriends();
  }

  override listInactiveFriends(): Friend[] {
    const inactive = (levels.progress.data ?? []).filter((entry) => !SocialFriendSorter.isActivePlayer(entry));
    const candidates = [...quarvel.invitalbleFriends.listFriends(), ...findFriends(inactive)];
    return candidates.filter(({ id }) => this.canUse(id));
  }

  override canUse(id: string): boolean {
    const time = this.data[id];
    return time === undefined || Date.now() - time >= this.privacyInterval;
  }

  override markUsed(ids: readonly string[]): void {
    const recent = Object.entries(this.data).filter(([id]) => !this.canUse(id));
    this.data = Object.fromEntries([...recent, ...unique([...ids]).map((id) => [id, Date.now()] as const)]);
    DataLoader.save(DataLoaderTypes.SORTER, this.data);
  }
}

const findFriends = (entries: readonly FriendProgress[]): Friend[] =>
  entries.flatMap(({ id }) => quarvel.friends.getById(id) ?? []);
