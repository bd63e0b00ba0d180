import { NO_ACTION } from '../../core/NO_ACTION';
import { noop } from '../../core/noop';
import { rangeArray } from '../../core/rangeArray';
import { ExecutorPool } from '../../core/time/ExecutorPool';
import type { MainObject, PlayOptions, Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { PageScrollOptions } from '../../ui/paging/PagingScrollView';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { Episodes } from '../episodes/Episodes';
import type { Level } from '../episodes/Level';
import { HoseEpisode } from './HoseEpisode';
import { pagesStyle } from './pagesStyle';

/**
 * The episodes of a map with a page for each. It holds only those around the current page and loads the visible ones.
 * As the game's main object, it also starts the player's next level.
 */
export class HoseEpisodes extends Episodes implements MainObject {
  /** The held episodes by number. */
  readonly episodes: Record<number, HoseEpisode | undefined> = {};
  /** Number of the page that the map shows; the number of episodes stands for the page after the last one. */
  currentEpisode?: number;
  /** The level that the map opens on, instead of the player's. */
  currentLevel?: number;
  disableLevelScroll = false;
  /** True while the map has to open on the episode that the player has just finished. */
  changeEpisodeAnimation = false;
  onAddEpisode: (episode: HoseEpisode) => void = noop;

  // Slots that scroll the map. `EpisodesController` fills them.
  /** Turns to the next page, or in a free strip to the given one. */
  gotoNextEpisode: (done: () => void, isSlow?: boolean, page?: number) => void = (done) => done();
  gotoPrevEpisode: (isSlow?: boolean) => void = noop;
  scrollToCurrentEpisode: (options?: Omit<PageScrollOptions, 'page'>) => void = noop;
  scrollToCurrentLevel: () => void = noop;

  private readonly loading = createExecutor();

  constructor() {
    super();
    const { user, friends, metha } = quarvel;
    // Games with buildings replace it.
    metha.mainObject = this;
    user.on('incLevel', () => {
      this.currentLevel = undefined;
    });
    user.on('incEpisode', () => {
      for (const episode of this.listEpisodes()) episode.friendsResults.reload();
    });
    user.onLevelStatusChanged = (episode, level) => this.episodes[episode]?.levels[level]?.update();
    friends.addFriendsUpdatedListener(() => {
      levels.progress.whenFriendListUpdated();
      for (const episode of this.listEpisodes()) episode.friendsResults.whenFriendListUpdated();
    });
    levels.progress.onUpdated = () => {
      for (const episode of this.listEpisodes()) episode.updateProgress();
    };
  }

  // ——— The held episodes ———

  /** Holds the episodes around this one and loads those that the map shows. */
  setCurrentEpisode(episodeNo: number): void {
    const current = Math.min(episodeNo, this.getAmountEpisodes());
    const { visiblePages, prevEpisodeShowed } = pagesStyle;
    this.currentEpisode = current;
    const held = this.range(current, -1, visiblePages + 1);
    for (const { episodeNo } of this.listEpisodes()) if (!held.includes(episodeNo)) this.removeEpisode(episodeNo);
    for (const number of held) if (!this.episodes[number]) this.addEpisode(number);
    for (const number of this.range(current, prevEpisodeShowed ? -1 : 0, visiblePages))
      this.loading.execute(() => {
        const episode = this.episodes[number];
        return episode ? episode.loadData() : NO_ACTION;
      });
  }

  nextEpisode(): void {
    const { currentEpisode = 0 } = this;
    if (currentEpisode + pagesStyle.visiblePages <= this.getAmountEpisodes())
      this.setCurrentEpisode(currentEpisode + 1);
  }

  /** Returns false on the first page. */
  prevEpisode(): boolean {
    const { currentEpisode = 0 } = this;
    if (currentEpisode <= 0) return false;
    this.setCurrentEpisode(currentEpisode - 1);
    return true;
  }

  getCurrentEpisode(): HoseEpisode | undefined {
    return this.currentEpisode === undefined ? undefined : this.episodes[this.currentEpisode];
  }

  /** Returns the episode of the player's next level, and loads it. */
  getActiveEpisode(): HoseEpisode {
    const { episodeNo } = quarvel.user.getCurrentLevel();
    const episode = this.episodes[episodeNo] ?? this.addEpisode(episodeNo);
    episode.loadData();
    return episode;
  }

  /** Calls back when the current page can be shown, and blocks the screen until then. */
  loadCurrentEpisode(done: () => void): void {
    const { currentEpisode = 0 } = this;
    const next = pagesStyle.noAutoScroll ? this.episodes[currentEpisode + 1] : undefined;
    const loadNext = () => (next ? next.whenLoaded(done) : done());
    const current = this.getCurrentEpisode();
    if (current) current.whenLoaded(loadNext);
    else loadNext();
  }

  listEpisodes(): HoseEpisode[] {
    return Object.values(this.episodes) as HoseEpisode[];
  }

  /** Returns the numbers of existing pages around an episode. */
  range(episodeNo: number, from: number, to: number): number[] {
    return rangeArray(Math.max(0, episodeNo + from), Math.min(this.getAmountEpisodes(), episodeNo + to));
  }

  addEpisode(episodeNo: number): HoseEpisode {
    const episode = new HoseEpisode(episodeNo);
    this.episodes[episodeNo] = episode;
    this.onAddEpisode(episode);
    return episode;
  }

  removeEpisode(episodeNo: number): void {
    this.episodes[episodeNo]?.destructor();
    delete this.episodes[episodeNo];
  }

  override reset(): void {
    this.currentEpisode = undefined;
    for (const { episodeNo } of this.listEpisodes()) this.removeEpisode(episodeNo);
    super.reset();
  }

  // ——— The main object ———

  /** Starts the player's next level, after its start window where boosters can be chosen. */
  wantsToPlay(done: () => void, options: PlayOptions = {}): void {
    const { metha, plot, user } = quarvel;
    const level = this.getActiveEpisode().getLevel(user.getCurrentLevel().levelNo);
    if (!this.wantsStartWindow(level, options)) {
      metha.showControlsWhileFocused('mainTableView');
      level.play(done, options);
      return;
    }
    const leave: Step = (next) => plot.GameLeave(next, { level: options.level ?? level });
    const openWindow = metha.showWindow('LevelStartWindow', { level });
    metha.compound(done, options.playNext ? [leave, openWindow] : [openWindow]);
  }

  gamePlayed(): void {}

  private wantsStartWindow(level: Level, { playNext, dailyTask, mission }: PlayOptions): boolean {
    return BoostersBefore.isAvailable() && (playNext || dailyTask || mission || level.hasStartWindow());
  }
}

/** Limits the downloads on phones: a player who turns many pages quickly would start one for each page. */
function createExecutor(): ExecutorPool {
  const { isNative, type } = quarvel.config;
  if (!isNative || type !== 'match3') return new ExecutorPool();
  return new ExecutorPool({ amount: pagesStyle.visiblePages + 2, interval: '2 seconds', delay: '2 seconds' });
}
