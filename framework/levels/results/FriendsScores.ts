import { isLocalhost } from '../../core/platform/isLocalhost';
import { read } from '../../core/read';
import { cancelTimer } from '../../core/time/cancelTimer';
import { LongTimeout } from '../../core/time/LongTimeout';
import { parseInterval } from '../../core/time/parseInterval';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import type { Episode } from '../episodes/Episode';
import type { FriendsResults, LevelResult } from '../episodes/FriendsResults';
import type { Level } from '../episodes/Level';
import { readId } from '../friends/readId';
import { FRESH_EPISODES, isFreshEpisode } from './isFreshEpisode';
import { parseScores } from './packResults';

type Scores = Record<number, { id: string; score: number }[]>;

const readScores = read.table(read.list(read.record({ id: readId, score: read.whole(0) }, 'id', 'score')));
const readRecord = read.record({ data: readScores, when: read.time });
const readAnswer = read.list(read.record({ userId: readId, scores: read.text }, 'userId', 'scores'));

/** Time until the server's scores are outdated, for the player's episode and for those before it. */
const CACHE_CURRENT_INTERVAL = parseInterval('1 hour');
const CACHE_NEAR_INTERVAL = parseInterval('3 days');
/** Makes the reload timer slightly longer than the cache time, so that the scores are outdated when it ends. */
const RELOAD_FACTOR = 1.01;
const SHOWN_RESULTS = 4;

/** Friends' scores on the levels of a recent episode, from the game server. */
export class FriendsScores implements FriendsResults {
  private data?: Scores;
  private lastUpdateTime = 0;
  private isLoading = false;
  private reloadTimeout?: LongTimeout;

  constructor(private readonly episode: Episode) {
    if (this.isActive()) {
      const record = readRecord(DataLoader.load(this.getStoreKey()));
      this.data = record?.data;
      this.lastUpdateTime = record?.when ?? 0;
      this.reload();
    }
    // The scores count from the moment in which the player reaches the episode.
    this.startTimer();
  }

  destructor(): void {
    cancelTimer(this.reloadTimeout);
  }

  isActive(): boolean {
    return Boolean(quarvel.config.results) && isFreshEpisode(Number(this.episode.episodeNo));
  }

  /** Requests the scores if they are outdated, or if `force` is set. */
  reload(force = false): void {
    const isOutdated = Date.now() > this.lastUpdateTime + this.calcCacheTime();
    if (this.isActive() && (!this.data || force || isOutdated)) this.getFromServer();
  }

  /** Deletes the scores. */
  reset(): void {
    this.data = undefined;
    this.lastUpdateTime = 0;
    DataLoader.save(this.getStoreKey(), {});
  }

  /** Drops former friends and requests the scores of new ones. */
  whenFriendListUpdated(): void {
    for (const [level, results] of Object.entries(this.data ?? {}))
      this.data![Number(level)] = results.filter(({ id }) => quarvel.friends.inApp(id));
    this.reload(this.data !== undefined);
  }

  listFriendResults(level: Level): LevelResult[] {
    if (isLocalhost()) return this.createMockResults(level);
    return (this.data?.[level.levelNo] ?? []).flatMap(({ id, score }) => {
      const friend = quarvel.friends.getById(id);
      return friend ? [{ ...friend, id, score }] : [];
    });
  }

  /** Returns the best results, the player's among them. With equal scores, the player comes first. */
  listTop4(level: Level, withoutBots = false): LevelResult[] {
    const others = [...(withoutBots ? [] : createBots(level)), ...this.listFriendResults(level)].sort(compareScores);
    if (!this.isActive()) return others.slice(0, SHOWN_RESULTS);
    const { id, name, avatar } = quarvel.friends.getPlayer();
    const score = quarvel.userresult.getScoresForLevel(level.episodeNo, level.levelNo);
    return [{ id, name, avatar, score, player: true }, ...others.slice(0, SHOWN_RESULTS - 1)].sort(compareScores);
  }

  /** Returns made-up scores of all friends, for development pages. */
  private createMockResults(level: Level): LevelResult[] {
    const step = Math.round(getTargetScore(level) / 10);
    return quarvel.friends.listFriends().map((friend, index) => ({ ...friend, score: step * Math.max(0, 8 - index) }));
  }

  private calcCacheTime(): number {
    return this.episode.isCurrent() ? CACHE_CURRENT_INTERVAL : CACHE_NEAR_INTERVAL;
  }

  private startTimer(): void {
    cancelTimer(this.reloadTimeout);
    this.reloadTimeout = new LongTimeout(() => {
      this.reload();
      this.startTimer();
    }, RELOAD_FACTOR * this.calcCacheTime());
  }

  private getFromServer(): void {
    const { friends, restClient } = quarvel;
    if (!friends.haveData() || this.isLoading) return;
    const ids = friends.listIds();
    if (ids.length === 0) return;
    this.isLoading = true;
    const fail = (error: unknown) => {
      this.isLoading = false;
      console.log('Failure loading friends results: ', error);
    };
    const receive = (answer: unknown) => {
      const results = readAnswer(answer);
      if (results) this.onServerLoad(results);
      else fail(typeof answer);
    };
    restClient.get(`/results/${this.episode.episodeNo}/${ids.map(encodeURIComponent).join()}`, receive, fail);
  }

  private onServerLoad(answer: readonly { userId: string; scores: string }[]): void {
    this.isLoading = false;
    this.data = {};
    for (const { userId, scores } of answer)
      for (const [level, score] of Object.entries(parseScores(scores) ?? {})) {
        this.data[Number(level)] ??= [];
        this.data[Number(level)]!.push({ id: userId, score });
      }
    if (!this.isActive()) return;
    this.lastUpdateTime = Date.now();
    const options = { fifoKey: DataLoaderTypes.RESULTS_FIFO, limit: FRESH_EPISODES };
    DataLoader.save(this.getStoreKey(), { data: this.data, when: this.lastUpdateTime }, options);
    this.startTimer();
  }

  private getStoreKey(): string {
    return `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_results_${this.episode.episodeNo}`;
  }
}

const compareScores = (a: LevelResult, b: LevelResult): number => b.score - a.score;

const getTargetScore = ({ content }: Level): number => content?.score ?? 0;

/** Opponents for players whose friends haven't passed the level. */
const createBots = (level: Level): LevelResult[] =>
  (
    [
      [3, 'Donuter', 0.7],
      [2, 'Lemon Ice', 0.8],
      [1, 'Creamer', 1],
    ] as const
  ).map(([no, name, fraction]) => ({
    id: `bot${no}`,
    name,
    avatar: `@levelwindows#frame#bot_avatar_${no}`,
    score: Math.round((fraction * getTargetScore(level)) / 10) * 10,
  }));
