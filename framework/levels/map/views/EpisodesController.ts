import type { Node } from '../../../../engine';
import { LEVELS_PER_EPISODE } from '../../../core/humanReadableNumber';
import { noop } from '../../../core/noop';
import { quarvel } from '../../../quarvel';
import type { HoseEpisode } from '../HoseEpisode';
import type { HoseEpisodes } from '../HoseEpisodes';
import { ComingSoonEpisodeView } from './ComingSoonEpisodeView';
import { EpisodeView } from './EpisodeView';
import { PagesView } from './PagesView';

const PAGES_Z_ORDER = -1;

/** Connects the pages on the screen with the episodes: chooses the first page, and loads episodes as pages turn. */
export class EpisodesController {
  readonly pages: PagesView;
  private onTurned = noop;

  constructor(
    private readonly episodes: HoseEpisodes,
    scene: Node,
  ) {
    const { episodeNo, levelNo } = this.chooseBeginning();
    if (episodeNo !== episodes.currentEpisode) episodes.setCurrentEpisode(episodeNo);
    this.pages = new PagesView({
      beginPage: episodeNo,
      amountPages: episodes.getAmountEpisodes() + 1,
      currentLevelPos: episodes.episodes[episodeNo]?.currentLevelPosition(levelNo),
      disableLevelScroll: episodes.disableLevelScroll,
    });
    scene.addChild(this.pages, PAGES_Z_ORDER);
    for (const episode of episodes.listEpisodes()) this.addPage(episode);
    this.fillSlots();
  }

  private chooseBeginning(): { episodeNo: number; levelNo: number } {
    const { user } = quarvel;
    const { currentEpisode, currentLevel, changeEpisodeAnimation } = this.episodes;
    if (changeEpisodeAnimation) return { episodeNo: user.episode - 1, levelNo: LEVELS_PER_EPISODE - 1 };
    const shown = this.episodes.getCurrentEpisode();
    const canReturn = shown && shown.episodeNo <= user.episode && (shown.isAvailableToPlay() || shown.isComingSoon());
    const episodeNo = canReturn ? currentEpisode! : user.episode;
    const playersLevel = episodeNo === user.episode ? user.level : 0;
    return { episodeNo, levelNo: (canReturn ? currentLevel : undefined) ?? playersLevel };
  }

  private addPage(episode: HoseEpisode): void {
    this.pages.addPage(episode.isComingSoon() ? new ComingSoonEpisodeView(episode) : new EpisodeView(episode));
  }

  private fillSlots(): void {
    const { episodes, pages } = this;
    episodes.onAddEpisode = pages.createListener((episode) => this.addPage(episode));
    pages.onNextPageListener = () => this.turn(() => episodes.nextEpisode());
    pages.onPrevPageListener = () => this.turn(() => episodes.prevEpisode());
    pages.onScrolledToCurrentPage = () => {
      quarvel.bundleLoader.clearUnusedResources();
      const done = this.onTurned;
      this.onTurned = noop;
      done();
    };
    episodes.gotoNextEpisode = pages.createListener((done, isSlow, page) => {
      this.onTurned = done;
      if (pages.autoScroll) this.turn(() => episodes.nextEpisode(), isSlow);
      else pages.scrollToCurrentPage({ page: page ?? pages.currentPage + 1, withSound: true, isSlow });
    });
    episodes.gotoPrevEpisode = pages.createListener((isSlow) => {
      if (pages.autoScroll) this.turn(() => episodes.prevEpisode(), isSlow);
      else pages.scrollToCurrentPage({ page: pages.currentPage - 1, withSound: true, isSlow });
    });
    episodes.scrollToCurrentLevel = pages.createListener(() => pages.scrollToCurrentLevel());
    episodes.scrollToCurrentEpisode = pages.createListener((options) => {
      pages.currentPage = episodes.currentEpisode ?? 0;
      pages.scrollToCurrentPage(options);
    });
  }

  /** Moves to another episode and scrolls to its page. At either end the page stays, and no sound is played. */
  private turn(changeEpisode: () => void, isSlow?: boolean): void {
    const { episodes, pages } = this;
    if (!pages.autoScroll) {
      episodes.setCurrentEpisode(pages.currentPage);
      return;
    }
    const before = pages.currentPage;
    changeEpisode();
    pages.currentPage = episodes.currentEpisode ?? before;
    pages.scrollToCurrentPage({ withSound: pages.currentPage !== before, isSlow });
  }
}
