import { rangeArray } from '../../../core/rangeArray';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { MainScene } from '../../views/MainScene';
import { findLand } from '../findLand';
import type { HoseEpisodes } from '../HoseEpisodes';
import { PlayButton } from '../PlayButton';
import { pagesStyle } from '../pagesStyle';
import { EpisodesController } from './EpisodesController';
import { PlayButtonView } from './PlayButtonView';

/** The main scene of games with a map of levels. */
export class EpisodesScene extends MainScene {
  static override readonly BUNDLES: readonly string[] | (() => readonly string[]) = () => [
    ...MainScene.CONTROLS,
    'level',
    'episodes_resources',
    'episodes_spines',
    ...listEpisodeBundles(),
  ];

  private readonly controller: EpisodesController;

  constructor() {
    super();
    const { scene } = this;
    this.controller = new EpisodesController(levels.episodes as HoseEpisodes, scene);
    if (!PlayButton.IsAvailable()) return;
    const playButton = new PlayButtonView({ content: this.scene });
    scene.addChild(playButton);
    playButton.addFingerTip();
  }

  override onChangeSize(options?: { force?: boolean }): void {
    super.onChangeSize(options);
    this.controller.pages.updateParallaxBackgroundsScale();
  }
}

/**
 * The first pages are complete when the scene opens. In phone apps, the scene doesn't wait for their external bundles,
 * which are only requested.
 */
function listEpisodeBundles(): string[] {
  const first = quarvel.user.episode;
  const episodes = rangeArray(first, first + pagesStyle.visiblePages - 1);
  const needed = episodes.flatMap((episode) => [`episode_${episode}`, findLand(episode) ?? '']);
  const external = episodes.map((episode) => `episode_${episode}_external`).filter((name) => bundles[name]);
  if (quarvel.config.isNative) quarvel.bundleLoader.fetchAhead(external);
  else needed.push(...external);
  return needed.filter((name) => bundles[name]);
}
