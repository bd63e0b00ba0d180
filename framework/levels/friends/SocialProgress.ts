import { LEVELS_PER_EPISODE } from '../../core/humanReadableNumber';
import { isLocalhost } from '../../core/platform/isLocalhost';
import { type Reader, read } from '../../core/read';
import { ONE_DAY } from '../../core/time/durations';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { type FriendProgress, type Leader, Progress, type StuckFriend } from '../Progress';
import { FriendRequest } from './FriendRequest';
import { readId } from './readId';

const position = { id: readId, episode: read.whole(0), level: read.whole(0), progress: read.amount };
const readEntries: Reader<FriendProgress[]> = read.list(
  read.record({ ...position, updateTime: read.time, helpTime: read.time }, 'id', 'episode', 'level'),
);
const readAnswer = read.list(read.record(position, 'id', 'episode', 'level'));
const readRecord = read.record({ data: readEntries, last: read.list(read.time) });

const MAX_STUCK_FRIENDS = 3;

/** Positions of the friends who play, from the game server. Friends in distant episodes are updated less often. */
export class SocialProgress extends Progress {
  static readonly TYPE_NEAR = 0;
  static readonly TYPE_FAR = 1;
  static readonly CHECK_INTERVAL = parseInterval('12 hours');
  static readonly CACHE_INTERVAL = [ONE_DAY, 3 * ONE_DAY] as const;
  /** A friend who hasn't moved for this long is stuck. */
  static readonly STUCK_INTERVAL = 5 * ONE_DAY;
  /** Pause before the same friend is offered help again. */
  static readonly STUCK_HELP_INTERVAL = 14 * ONE_DAY;

  override data?: FriendProgress[];
  private lastUpdateTime: [near: number, far: number];
  private updateInProgress = false;

  constructor() {
    super();
    const { data, last: [near = 0, far = 0] = [] } = readRecord(DataLoader.load(DataLoaderTypes.PROGRESS)) ?? {};
    this.data = data;
    this.lastUpdateTime = [near, far];
  }

  static getType({ episode }: FriendProgress): 0 | 1 {
    return Math.abs(episode - quarvel.user.episode) > 1 ? SocialProgress.TYPE_FAR : SocialProgress.TYPE_NEAR;
  }

  /** Returns the index of the league that a rating belongs to. */
  static getLeague(rating: number): number {
    const { leagues } = quarvel.config;
    const league = leagues.findIndex((threshold) => threshold === false || rating <= threshold);
    return league < 0 ? Math.max(0, leagues.length - 1) : league;
  }

  override init(): void {
    this.reload(true);
    setInterval(() => this.reload(), SocialProgress.CHECK_INTERVAL);
  }

  reset(): void {
    this.lastUpdateTime = [0, 0];
    this.data = undefined;
    this.save();
  }

  override listByEpisode(episode: number): FriendProgress[] {
    return this.data?.filter((entry) => entry.episode === episode) ?? [];
  }

  /** Drops former friends and requests the positions of new ones. */
  override whenFriendListUpdated(): void {
    if (this.data) {
      this.data = this.data.filter(({ id }) => quarvel.friends.inApp(id));
      this.save();
    }
    this.reload(true);
  }

  /** Requests outdated positions; with `force`, those of near friends in any case. */
  reload(force = false): void {
    const { TYPE_NEAR, TYPE_FAR, CACHE_INTERVAL } = SocialProgress;
    const isFirst = !this.data;
    const isOld = (type: 0 | 1) => Date.now() > this.lastUpdateTime[type] + CACHE_INTERVAL[type];
    // Choose all ids first: an answer changes the groups.
    const near = isFirst || force || isOld(TYPE_NEAR) ? this.listIds(TYPE_NEAR) : [];
    const far = isFirst || isOld(TYPE_FAR) ? this.listIds(TYPE_FAR) : [];
    this.getFromServer(TYPE_NEAR, near);
    this.getFromServer(TYPE_FAR, far);
  }

  override getLeaders(): Leader[] {
    return (this.data ?? [])
      .flatMap(({ id, episode, level, progress = 0 }) => {
        const friend = quarvel.friends.getById(id);
        const rating = episode * LEVELS_PER_EPISODE + level + 1 + progress;
        return friend ? [{ ...friend, rating, league: SocialProgress.getLeague(rating) }] : [];
      })
      .sort((a, b) => b.rating - a.rating);
  }

  override getStuckFriends(): StuckFriend[] {
    if (quarvel.config.type === 'merge') return [];
    if (isLocalhost()) return this.inventStuckFriends();
    if (this.updateInProgress) return [];
    const now = Date.now();
    const { STUCK_INTERVAL, STUCK_HELP_INTERVAL } = SocialProgress;
    return (this.data ?? [])
      .filter(
        ({ updateTime = now, helpTime = 0 }) =>
          now - updateTime > STUCK_INTERVAL && now - helpTime > STUCK_HELP_INTERVAL,
      )
      .flatMap(({ id, episode, level }) => {
        const friend = quarvel.friends.getById(id);
        return friend ? [{ ...friend, episode, level }] : [];
      })
      .sort((a, b) => b.episode - a.episode || b.level - a.level)
      .slice(0, MAX_STUCK_FRIENDS);
  }

  /** Lets developers see the window of stuck friends. */
  private inventStuckFriends(): StuckFriend[] {
    return quarvel.friends
      .listFriends()
      .map((friend, index) => ({ ...friend, episode: 2 * (index + 1), level: index + 3 }));
  }

  override sendStuckFriendsHelp(friends: readonly StuckFriend[], done: () => void): void {
    const ids = friends.map(({ id }) => id);
    quarvel.social.sendRequest(ids, 'stuckHelpGold', () => {
      for (const id of ids)
        if (quarvel.friends.inApp(id)) levels.friendRequests.sendServerRequest(id, FriendRequest.TYPE_STUCK_HELP_COINS);
      this.data = this.data?.map((entry) => (ids.includes(entry.id) ? { ...entry, helpTime: Date.now() } : entry));
      this.save();
      done();
    });
  }

  /** Friends whose position is unknown count as near. */
  private listIds(type: 0 | 1): string[] {
    const far = new Set(this.data?.filter((entry) => SocialProgress.getType(entry)).map(({ id }) => id));
    return quarvel.friends.listIds().filter((id) => far.has(id) === (type === SocialProgress.TYPE_FAR));
  }

  private getFromServer(type: 0 | 1, ids: readonly string[]): void {
    if (ids.length === 0) return;
    this.updateInProgress = true;
    const fail = (failure: unknown) => {
      this.updateInProgress = false;
      console.log('Failure loading friends progress: ', failure);
    };
    const receive = (answer: unknown) => {
      const entries = readAnswer(answer);
      if (entries) this.onServerLoad(type, ids, entries);
      else fail(typeof answer);
    };
    quarvel.restClient.get(`/progress/${ids.map(encodeURIComponent).join()}`, receive, fail);
  }

  private onServerLoad(type: 0 | 1, ids: readonly string[], answer: readonly FriendProgress[]): void {
    this.updateInProgress = false;
    const old = new Map(this.data?.map((entry) => [entry.id, entry]));
    const others = (this.data ?? []).filter(({ id }) => quarvel.friends.inApp(id) && !ids.includes(id));
    this.data = [...others, ...answer.map((entry) => keepTimes(limitToLastEpisode(entry), old.get(entry.id)))];
    this.lastUpdateTime[type] = Date.now();
    this.save();
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.PROGRESS, { data: this.data, last: this.lastUpdateTime });
    this.onUpdated();
  }
}

/** A friend may play a newer version with more episodes. */
function limitToLastEpisode(entry: FriendProgress): FriendProgress {
  const amount = levels.episodes.getAmountEpisodes();
  return !amount || entry.episode < amount ? entry : { ...entry, episode: amount - 1, level: LEVELS_PER_EPISODE - 1 };
}

/** Keeps the time of the last change while the position is the same. */
function keepTimes(entry: FriendProgress, old?: FriendProgress): FriendProgress {
  const isSame = old?.episode === entry.episode && old.level === entry.level && old.progress === entry.progress;
  return { ...entry, updateTime: (isSame && old.updateTime) || Date.now(), helpTime: old?.helpTime };
}
