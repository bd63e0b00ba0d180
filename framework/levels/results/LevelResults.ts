import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { HoseEpisodes } from '../map/HoseEpisodes';
import { UserResult } from '../UserResult';
import { FRESH_EPISODES, isFreshEpisode } from './isFreshEpisode';
import { type ByLevel, packScores, packStars, parseScores, parseStars } from './packResults';

interface EpisodeResults {
  scores: ByLevel;
  stars: ByLevel;
}

interface SyncedResults {
  episode: number;
  scores: string;
  stars: string;
}

const readNumbers = read.table(read.whole(0));
const readEpisode = read.record({ scores: readNumbers, stars: readNumbers });
const readSynced = read.list(
  read.record({ episode: read.whole(0), scores: read.text, stars: read.text }, 'episode', 'scores', 'stars'),
);
const readKeys = read.list(read.text);

const KEY_MARK = '_result_';

/** The player's best scores and stars on the levels of the latest episodes. */
export class LevelResults extends UserResult {
  private readonly episodes: Record<number, EpisodeResults | undefined> = {};

  constructor() {
    super();
    for (const key of readKeys(DataLoader.load(DataLoaderTypes.RESULT_FIFO)) ?? []) {
      const episode = Number(key.split(KEY_MARK)[1]);
      if (Number.isInteger(episode)) this.loadEpisode(episode);
    }
  }

  private static getStoreKey(episode: number): string {
    return `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}${KEY_MARK}${episode}`;
  }

  isActive(episode: number): boolean {
    const { editorMode, results } = quarvel.config;
    return !editorMode && Boolean(results) && isFreshEpisode(episode);
  }

  override getStarsForLevel(episode: number | string, level: number): number {
    return this.episodes[Number(episode)]?.stars[level] ?? 0;
  }

  override getScoresForLevel(episode: number | string, level: number): number {
    return this.episodes[Number(episode)]?.scores[level] ?? 0;
  }

  override updateLevel(episode: number | string, level: number, result: { score: number; stars: number }): void {
    if (this.improve(Number(episode), level, result)) {
      this.save(Number(episode));
      quarvel.synchronizer.addUpdateTask('result');
    }
  }

  getEpisodeInfo(episode: number): EpisodeResults {
    return this.episodes[episode] ?? { scores: {}, stars: {} };
  }

  isEmpty(episode: number): boolean {
    return Object.keys(this.getEpisodeInfo(episode).scores).length === 0;
  }

  /** Deletes the results of an episode. */
  reset(episode: number): void {
    this.episodes[episode] = { scores: {}, stars: {} };
    this.save(episode);
    quarvel.synchronizer.addUpdateTask('result');
  }

  override getInfo(): SyncedResults[] | undefined {
    if (!quarvel.config.results) return undefined;
    const known = Object.entries(this.episodes).filter(
      ([episode, results]) => Number(episode) <= quarvel.user.episode && Object.keys(results!.scores).length > 0,
    );
    if (known.length === 0) return undefined;
    return known.reverse().map(([episode, results]) => ({
      episode: Number(episode),
      scores: packScores(results!.scores),
      stars: packStars(results!.stars),
    }));
  }

  /** Merges synchronised results: the better result of each level is kept. */
  override updateInfo(info: unknown): void {
    for (const { episode, ...texts } of readSynced(info) ?? []) {
      const scores = parseScores(texts.scores) ?? {};
      const stars = parseStars(texts.stars) ?? {};
      const better = Object.keys(scores)
        .map(Number)
        .filter((level) => this.improve(episode, level, { score: scores[level]!, stars: stars[level] ?? 0 }));
      if (better.length > 0) this.save(episode);
    }
  }

  private improve(episode: number, level: number, { score, stars }: { score: number; stars: number }): boolean {
    if (!this.isActive(episode)) return false;
    this.episodes[episode] ??= { scores: {}, stars: {} };
    const results = this.episodes[episode];
    const hasBetterScore = score > (results.scores[level] ?? 0);
    const hasMoreStars = stars > (results.stars[level] ?? 0);
    if (hasBetterScore) results.scores[level] = score;
    if (hasMoreStars) {
      results.stars[level] = stars;
      (levels.episodes as Partial<HoseEpisodes>).episodes?.[episode]?.levels[level]?.improveStars(stars);
    }
    return hasBetterScore || hasMoreStars;
  }

  private loadEpisode(episode: number): void {
    const { scores = {}, stars = {} } = readEpisode(DataLoader.load(LevelResults.getStoreKey(episode))) ?? {};
    this.episodes[episode] = { scores, stars };
  }

  private save(episode: number): void {
    const options = { fifoKey: DataLoaderTypes.RESULT_FIFO, limit: FRESH_EPISODES };
    DataLoader.save(LevelResults.getStoreKey(episode), this.episodes[episode], options);
  }
}
