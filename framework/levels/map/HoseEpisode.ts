import type { ByMode, Point } from '../../../engine';
import { noop } from '../../core/noop';
import { waitNoMore } from '../../core/time/waitNoMore';
import { wait } from '../../core/wait';
import type { Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Episode } from '../episodes/Episode';
import { FriendsScores } from '../results/FriendsScores';
import { FRESH_EPISODES, isFreshEpisode } from '../results/isFreshEpisode';
import { islandEnemies } from './episodeViewStyle';
import { levelViewStyle } from './levelViewStyle';

/**
 * An episode with a page on the map. Large images can lie in a bundle of their own, the external one: the page doesn't
 * wait long for them, and shows them when they arrive.
 */
export class HoseEpisode extends Episode {
  static readonly WAIT_FOR_EXTERNAL_TIMEOUT = 3000;

  declare readonly episodeNo: number;
  externalLoaded = false;
  /** Called once all bundles are loaded, the external one included. */
  onExternalLoadListener: () => void = noop;
  /** Animations of the page at the end and the start of the episode. */
  onAnimatePass?: Step;
  onAnimateOpen?: Step;

  override readonly friendsResults: FriendsScores;

  constructor(episodeNo: number) {
    super(episodeNo);
    this.friendsResults = new FriendsScores(this);
    this.updateProgress();
  }

  isFreshEpisode(): boolean {
    return isFreshEpisode(this.episodeNo);
  }

  /** In games that keep results, only the levels of the latest episodes can be played. */
  override isAvailableToPlay(): boolean {
    const { config, user } = quarvel;
    if (config.editorMode) return true;
    return config.results ? this.isFreshEpisode() : this.episodeNo <= user.episode;
  }

  /** True for the oldest episode that can still be played. */
  isFirstNotInShadow(): boolean {
    return this.isAvailableToPlay() && this.episodeNo === quarvel.user.episode - FRESH_EPISODES + 1;
  }

  override destructor(): void {
    this.friendsResults.destructor();
    super.destructor();
  }

  animatePass(done: () => void): void {
    if (this.onAnimatePass) this.onAnimatePass(done);
    else done();
  }

  animateOpen(done: () => void): void {
    if (this.onAnimateOpen) this.onAnimateOpen(done);
    else done();
  }

  /** Returns the position of a level's button on the page. */
  currentLevelPosition(levelNo: number): ByMode<Point> | undefined {
    return levelViewStyle.positions[this.getBundle()?.levelPositions ?? 'levels_1']?.[levelNo];
  }

  // ——— Bundles ———

  bundleExternalId(): string {
    return `${this.bundleId()}_external`;
  }

  getExternalBundle() {
    return bundles[this.bundleExternalId()];
  }

  /** Returns the bundle with the island of this episode. Each bundle contains ten islands. */
  getIslandBundleId(): string {
    return `episode_${Math.floor(this.episodeNo / 10)}_island`;
  }

  getIslandBundle() {
    return quarvel.config.rpg && !this.isComingSoon() ? bundles[this.getIslandBundleId()] : undefined;
  }

  protected override load(): void {
    const island = this.getIslandBundle() ? [this.getIslandBundleId()] : [];
    const enemies = !quarvel.config.rpg || this.isPassed() ? [] : (islandEnemies[this.episodeNo] ?? []);
    const needed = [this.bundleId(), ...island, ...enemies];
    const external = this.getExternalBundle();
    const onPart = wait(needed.length + (external ? 1 : 0), () => this.onceLoaded());
    if (external) {
      const onExternal = waitNoMore(HoseEpisode.WAIT_FOR_EXTERNAL_TIMEOUT, onPart);
      const onLoaded = () => {
        this.externalLoaded = true;
        if (this.loaded) this.onExternalLoadListener();
        onExternal();
      };
      this.loadBundle(this.bundleExternalId(), onLoaded, onExternal);
    }
    for (const name of needed) this.loadBundle(name, onPart);
  }

  protected override onceLoaded(): void {
    if (this.deleted) return;
    super.onceLoaded();
    if (this.hasAllBundles()) this.onExternalLoadListener();
  }

  /** True when no bundle is missing any more. */
  hasAllBundles(): boolean {
    return this.loaded && (this.externalLoaded || !this.getExternalBundle());
  }

  // ——— Friends ———

  /** Moves friends to the levels that they have reached. */
  updateProgress(): void {
    const reached = new Map(levels.progress.listByEpisode(this.episodeNo).map(({ id, level }) => [id, level]));
    for (const level of this.levels)
      for (const id of [...level.players])
        if (reached.get(id) === level.levelNo) reached.delete(id);
        else level.removePlayer(id);
    for (const [id, levelNo] of reached) {
      const level = this.levels[levelNo];
      if (level) level.insertPlayer(id);
      else console.log(`No level for player: ${id} at ${levelNo}`);
    }
  }
}
