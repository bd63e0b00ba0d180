import { throwAsync } from '../../core/errors/throwAsync';
import { NO_ACTION } from '../../core/NO_ACTION';
import { noop } from '../../core/noop';
import { type Attempt, SuccessWait } from '../../core/time/SuccessWait';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { getDocument } from '../../resources/documents';
import { Episodes } from './Episodes';
import { episodeTypes } from './episodeTypes';
import type { FriendsResults } from './FriendsResults';
import { getEpisodeBundleId } from './getEpisodeBundleId';
import { Level } from './Level';
import type { LevelContent, LevelEntry, LevelsDocument } from './LevelContent';

/** A resource bundle of levels. The merge game has one episode with one level: the island. */
export class Episode {
  static readonly Types = episodeTypes;
  static readonly BundleId = getEpisodeBundleId;
  static readonly TypeValues: ReadonlySet<string> = new Set(Object.values(episodeTypes));
  static readonly LevelChooseAlgorithm = Episodes.LevelChooseAlgorithm;
  /** Slot for a level editor: returns the version to play, or undefined for the newest one. */
  static chooseVersion: (episode: Episode, levelNo: number) => number | undefined = () => undefined;

  onLoadListener: () => void = noop;
  onRemoveListener: () => void = noop;

  readonly type: string;
  readonly levelsPerEpisode: number;
  readonly levels: Level[];
  loaded = false;
  loadDataStarted = false;
  deleted = false;
  /** Missing where scores aren't kept. */
  friendsResults?: FriendsResults;

  /** Callers of `whenLoaded`, each with the function that unblocks the screen. */
  private waiting: { release: () => void; callback: (episode: Episode) => void }[] = [];
  /** True when the server no longer has a needed bundle, because a newer release has replaced it. */
  private isOutdated = false;
  private content?: LevelsDocument;
  private readonly bundleLoads = new Map<string, SuccessWait>();

  /** With `levelNo` the episode contains only that level. */
  constructor(
    readonly episodeNo: number | string,
    readonly levelNo?: number,
    options: { type?: string } = {},
  ) {
    this.type = options.type ?? (Episode.TypeValues.has(String(episodeNo)) ? String(episodeNo) : episodeTypes.REGULAR);
    const isSingle = levelNo !== undefined || this.isComingSoon();
    this.levelsPerEpisode = isSingle ? 1 : (this.getBundle()?.levelsAmount ?? 1);
    const numbers = levelNo === undefined ? Array.from({ length: this.levelsPerEpisode }, (_, no) => no) : [levelNo];
    this.levels = numbers.map((no) => new Level(this, no, quarvel.userresult?.getStarsForLevel(episodeNo, no)));
  }

  bundleId(): string {
    return this.isComingSoon() ? 'episode_coming_soon' : Episode.BundleId(this.episodeNo);
  }

  getBundle() {
    return bundles[this.bundleId()];
  }

  /** An episode with a single level returns it for every position. */
  getLevel(position: number): Level {
    return this.levels[this.levelNo === undefined ? position : 0]!;
  }

  getCurrentLevel(): Level | undefined {
    return this.levels.find((level) => level.type === Level.TYPE_CURRENT);
  }

  isRegular(): boolean {
    return this.type === episodeTypes.REGULAR;
  }

  isDailyCup(): boolean {
    return this.type === episodeTypes.DAILYCUP;
  }

  isBonusRound(): boolean {
    return this.type === episodeTypes.BONUSROUNDS;
  }

  isDailyLevel(): boolean {
    return this.type === episodeTypes.DAILY_LEVELS;
  }

  isBonusWorldLevel(): boolean {
    return this.type === episodeTypes.BONUS_WORLD;
  }

  /** True for the placeholder after the last episode. */
  isComingSoon(): boolean {
    return this.episodeNo === Episodes.getAmountEpisodes();
  }

  isPassed(): boolean {
    return quarvel.user.episode > Number(this.episodeNo);
  }

  isCurrent(): boolean {
    return quarvel.user.episode === this.episodeNo;
  }

  /** True when the player may play its levels, also passed ones. */
  isAvailableToPlay(): boolean {
    return true;
  }

  getHardLevels(): readonly number[] {
    return this.getBundle()?.hard ?? [];
  }

  getTrickyLevels(): readonly number[] {
    return this.getBundle()?.tricky ?? [];
  }

  // ——— Loading ———

  /** Loads the bundle once. Calls the listeners synchronously when it is loaded already. */
  loadData(): typeof NO_ACTION | undefined {
    if (this.loadDataStarted || this.deleted) return NO_ACTION;
    this.loadDataStarted = true;
    this.load();
    return undefined;
  }

  /** Calls back when the episode is loaded, and blocks the screen until then. Offers a restart if it can't be loaded. */
  whenLoaded(callback: (episode: Episode) => void): void {
    if (this.loaded) callback(this);
    else if (this.isOutdated) quarvel.windows.open('RestartWindow');
    else this.waiting.push({ release: quarvel.bundleLoader.addBlockWindow(), callback });
  }

  destructor(): void {
    for (const [name, load] of this.bundleLoads) {
      load.cancel();
      quarvel.bundleLoader.deleteBundle(name);
    }
    this.bundleLoads.clear();
    this.endWaiting();
    this.onRemoveListener();
    this.deleted = true;
  }

  /** Loads what the levels need, then calls `onceLoaded`. */
  protected load(): void {
    this.loadBundle(this.bundleId(), () => this.onceLoaded());
  }

  /**
   * Tries until the bundle is loaded. It is released together with the episode. Without `onMissing`, the episode can't
   * be loaded when the server doesn't have the bundle.
   */
  protected loadBundle(name: string, onLoaded: () => void, onMissing: () => void = () => this.onOutdated()): void {
    const start = ({ onSuccess, onFailure }: Attempt) =>
      quarvel.bundleLoader.loadBundle(name, { onSuccess: () => onSuccess(), onFailure });
    this.bundleLoads.set(name, new SuccessWait(start, onLoaded, onMissing));
  }

  /** Offers a restart only to a waiting player: the map also loads episodes ahead. */
  private onOutdated(): void {
    this.isOutdated = true;
    if (this.endWaiting().length > 0) quarvel.windows.open('RestartWindow');
  }

  protected onceLoaded(): void {
    this.loaded = true;
    this.onLoadListener();
    for (const { callback } of this.endWaiting()) callback(this);
  }

  /** Unblocks the screen and returns the waiting callers. */
  private endWaiting(): typeof this.waiting {
    const { waiting } = this;
    this.waiting = [];
    for (const { release } of waiting) release();
    return waiting;
  }

  // ——— Content ———

  getContent(): LevelsDocument {
    this.content ??= getDocument<LevelsDocument>(this.getBundle()?.jsons?.levels);
    if (!this.content) throw new Error(`No bundle "${this.bundleId()}" with the document "levels"`);
    return this.content;
  }

  getLevels(): LevelEntry[] {
    const content = this.getContent();
    return Array.isArray(content) ? content : content.levels;
  }

  isDebug(): boolean {
    const content = this.getContent();
    return !Array.isArray(content) && !!content.debug;
  }

  /** Versions of a level by version number; by position in the list where the content has no number. */
  getLevelVersions(levelNo: number): Record<number, LevelContent> {
    const entry = this.getLevels()[levelNo];
    if (!entry) throwAsync(`No levels for episode ${this.episodeNo} level ${levelNo}`);
    const versions = Array.isArray(entry) ? entry : entry ? [entry] : [];
    return Object.fromEntries(versions.map((content, place) => [content.version || place, content]));
  }

  getMaxVersion(versions: Record<number, LevelContent>): number {
    return Math.max(0, ...Object.keys(versions).map(Number));
  }

  /** Returns the newest version, with its episode, level and version number written into it. */
  getLevelContent(levelNo: number): LevelContent {
    const versions = this.getLevelVersions(levelNo);
    const isEdited = quarvel.config.editorMode && !quarvel.environment.isMainScene();
    const version = (isEdited ? Episode.chooseVersion(this, levelNo) : undefined) ?? this.getMaxVersion(versions);
    return Object.assign(versions[version]!, { episodeNo: this.episodeNo, levelNo, version });
  }

  getLevelHashes(levelNo: number): Record<number, { levelNo: number; version: number; hash: number }> {
    return Object.fromEntries(
      Object.entries(this.getLevelVersions(levelNo)).map(([version, content]) => {
        const hash = Level.CalcHash(content);
        return [hash, { levelNo, version: Number(version), hash }];
      }),
    );
  }

  getHashes(): ReturnType<Episode['getLevelHashes']> {
    return Object.assign({}, ...this.getLevels().map((_, levelNo) => this.getLevelHashes(levelNo)));
  }

  getLastVersionHashes(): number[] {
    return this.levels.map(({ levelNo }) => Level.CalcHash(this.getLevelContent(levelNo)));
  }
}
