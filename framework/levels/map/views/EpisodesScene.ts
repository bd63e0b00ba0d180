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

/** The first pages are complete when the scene opens. In phone apps, their external bundles may come later. */
function listEpisodeBundles(): string[] {
  const first = quarvel.user.episode;
  const suffixes = quarvel.config.isNative ? [''] : ['', '_external'];
  return rangeArray(first, first + pagesStyle.visiblePages - 1)
    .flatMap((episode) => [...suffixes.map((suffix) => `episode_${episode}${suffix}`), findLand(episode) ?? ''])
    .filter((name) => bundles[name]);
}
