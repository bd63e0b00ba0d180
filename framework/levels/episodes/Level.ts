import { gameHas } from '../../core/config/features';
import { humanReadableNumber } from '../../core/humanReadableNumber';
import { isLocalhost } from '../../core/platform/isLocalhost';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { GameOptions } from '../game/GameBase';
import { gameSaver } from '../game/GameSaver';
import { getStoreKey } from '../game/getStoreKey';
import { RecursiveHasher } from '../game/RecursiveHasher';
import type { Building } from '../map/views/WorldMap';
import type { Episode } from './Episode';
import type { LevelContent } from './LevelContent';

/** Fields that don't affect the gameplay, and so not the hash. */
const UNHASHED = [
  'episodeNo',
  'levelNo',
  'version',
  'hard',
  'paint',
  'extra',
  'gold',
  'hash',
  'hashes',
  'comments',
  'translate',
  'definitions',
  'bundles',
];

/** One level of an episode: the player's progress on it, and its content. */
export class Level {
  static readonly TYPE_PASSED = 0;
  static readonly TYPE_CURRENT = 1;
  static readonly TYPE_NOTPASSED = 2;

  type: 0 | 1 | 2 = Level.TYPE_CURRENT;
  content?: LevelContent;
  /** Hash of the gameplay content; equal for two players who play the same level. */
  hash?: number;
  readonly players: string[] = [];
  /** After a game: true when it was the player's current level. A victory moves the player to the next one at once. */
  wasCurrent = false;
  /** The building that the level is played for. */
  building?: Building;
  private version?: number;

  constructor(
    readonly episode: Episode,
    readonly levelNo: number,
    public stars = 0,
  ) {
    this.update();
  }

  static CalcHash(content: LevelContent): number {
    return RecursiveHasher(content, UNHASHED);
  }

  get episodeNo(): number | string {
    return this.episode.episodeNo;
  }

  /** Levels before and after the player's exist only on an episode map. */
  update(): void {
    const { user, metha } = quarvel;
    if (!metha.hasLevelMap()) return;
    this.type = Level.TYPE_CURRENT;
    const place = (episode: number, level: number) => episode * 1000 + level;
    const distance = place(Number(this.episodeNo), this.levelNo) - place(user.episode, user.level);
    if (distance < 0) this.type = Level.TYPE_PASSED;
    if (distance > 0) this.type = Level.TYPE_NOTPASSED;
  }

  // ——— Content ———

  /** Reads the content; synchronously when the episode's bundle is loaded. */
  load(callback?: () => void): void {
    if (this.content && !quarvel.config.editorMode) {
      callback?.();
      return;
    }
    this.episode.loadData();
    this.episode.whenLoaded(() => {
      this.content = this.episode.getLevelContent(this.levelNo);
      this.hash = Level.CalcHash(this.content);
      callback?.();
    });
  }

  /** Called by `BundleLoader.loadBundle`, which accepts a level in place of a name. */
  loadBundle({ onSuccess }: { onSuccess?: () => void }): void {
    this.load(onSuccess);
  }

  unload(): void {
    this.episode.destructor();
  }

  getVersion(): number {
    this.version ??= this.episode.getLevelContent(this.levelNo).version as number;
    return this.version;
  }

  /** Returns the storage key of the game in progress on this level. */
  getStoreKey(): string {
    const { episode, episodeNo, levelNo } = this;
    // Cups borrow regular levels. The player can have a game in progress on the same level outside the cup.
    const isBorrowed = typeof episodeNo === 'number' && !episode.isRegular();
    return getStoreKey(isBorrowed ? `${episodeNo}_${episode.type}` : episodeNo, levelNo);
  }

  // ——— How far the player is ———

  isRegular(): boolean {
    return this.episode.isRegular();
  }

  isCurrentLevel(): boolean {
    return this.isRegular() && quarvel.user.isCurrentLevel(this);
  }

  isPassedLevel(): boolean {
    return quarvel.user.isPassedLevel(this);
  }

  isNew(): boolean {
    return this.type !== Level.TYPE_PASSED || this.isCurrentLevel();
  }

  isHard(): boolean {
    return this.episode.getHardLevels().includes(this.levelNo);
  }

  isTricky(): boolean {
    return this.episode.getTrickyLevels().includes(this.levelNo);
  }

  isLastLevelOnEpisode(): boolean {
    return this.levelNo === this.episode.levels.at(-1)?.levelNo;
  }

  /** True when the player's score on the level is higher than those of all friends. */
  isChampion(): boolean {
    const [best, second] = this.episode.friendsResults?.listTop4(this, true) ?? [];
    return Boolean(second && best?.player && best.score);
  }

  /** The level's number as players see it, counted across all episodes. */
  getHumanReadableNumber(): number {
    return humanReadableNumber(this.episodeNo, this.levelNo);
  }

  /** True when a tap on the episode map opens the level. */
  isClickable(): boolean {
    if (quarvel.config.editorMode) return true;
    return this.type !== Level.TYPE_NOTPASSED && this.episode.isAvailableToPlay();
  }

  // ——— Playing ———

  /** Handles a tap on the level: opens the game, or the energy shop without energy. */
  onPressed(): void {
    const { metha, lives } = quarvel;
    if (!lives?.isEmpty()) {
      metha.display({ focus: 'LevelPressedPlay', control: 'MenuBarGoldItem', action: (next) => this.start(next) });
      return;
    }
    const control = ['MenuBarGoldItem', 'MenuBarLivesItem'];
    metha.display({ focus: 'LevelPressedNoLives', control, action: metha.showWindow('LivesShopWindow') });
  }

  /**
   * Opens the start window if it offers boosters, shows an earlier result or warns of a hard level; else the level.
   * Call it while holding the focus.
   */
  start(done: () => void): void {
    const { config, metha, plot } = quarvel;
    const showsResult = config.results && this.isRegular() && (!this.isCurrentLevel() || this.isHard());
    if (this.hasStartWindow() && (showsResult || plot.offersBoosters()))
      metha.showWindow('LevelStartWindow', { level: this })(done);
    else this.play(done);
  }

  /** True when a window can stand before the level. The very first level starts at once. */
  hasStartWindow(): boolean {
    const { config, metha, plot } = quarvel;
    if (this.getHumanReadableNumber() === 1 || !metha.canShow('LevelStartWindow')) return false;
    // The boosters of these word games work only on a new board.
    if (config.subtype === 'stacks' && gameSaver.load(this.getStoreKey())) return false;
    if (['match3', 'differences'].includes(config.type) && !gameHas('noStartWindow')) return true;
    return plot.offersBoosters();
  }

  /** Opens the level's scene, which creates its game. Call it as a `metha` action, which holds the focus. */
  play(done: () => void, options: GameOptions = {}): void {
    quarvel.social.requestFullScreen(() => {
      if (quarvel.config.editorMode) this.content = undefined;
      if (!isLocalhost()) quarvel.rewardedAdsManager?.showInterstitial();
      this.load(() => quarvel.scenes.replaceScene(levels.createScene(this, options), done));
    });
  }

  improveStars(stars: number): void {
    this.stars = stars;
  }

  insertPlayer(id: string): void {
    this.players.push(id);
  }

  removePlayer(id: string): void {
    const place = this.players.indexOf(id);
    if (place >= 0) this.players.splice(place, 1);
  }
}
