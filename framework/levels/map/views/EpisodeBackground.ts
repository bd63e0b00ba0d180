import { forMode, Node, Sprite } from '../../../../engine';
import { type Attempt, SuccessWait } from '../../../core/time/SuccessWait';
import { quarvel } from '../../../quarvel';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { type Decor, SceneDecors } from '../../../ui/skins/SceneDecors';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { episodeViewStyle } from '../episodeViewStyle';
import { findLand } from '../findLand';
import type { HoseEpisode } from '../HoseEpisode';
import { pagesStyle } from '../pagesStyle';

/** Images overlap their neighbours by this length, so that no gap can show between the pages. */
const OVERLAP = 2;

/**
 * The background of a page: the episode's own image, if it has one. Otherwise the episode's land, or an image that all
 * pages share.
 */
export class EpisodeBackground extends Node {
  private shown?: Node;
  private isLoading = false;

  constructor(private readonly episode: HoseEpisode) {
    super();
    if (!this.findImage()) this.showCommon();
  }

  /** Shows the common image while the episode's own one is missing. */
  showCommon(): void {
    if (this.shown || this.isLoading) return;
    const { episode } = this;
    const land = findLand(episode.episodeNo);
    if (episode.isComingSoon()) this.show(createClouds());
    else if (land) this.loadLand(land);
    else this.showDecorated(createPlate());
  }

  private loadLand(bundle: string): void {
    const { bundleLoader } = quarvel;
    this.isLoading = true;
    const start = ({ onSuccess, onFailure }: Attempt) =>
      bundleLoader.loadBundle(bundle, { onSuccess: () => onSuccess(), onFailure });
    const loading = new SuccessWait(start, () => {
      if (!this.shown) this.showDecorated(createCover(`@${bundle}#url#background`));
    });
    this.registerCleanupCallback(() => {
      loading.cancel();
      bundleLoader.deleteBundle(bundle);
    });
  }

  /** Shows the episode's own image. Call it when all its bundles are loaded. */
  showOwn(): void {
    const image = this.findImage();
    if (image) this.show(createCover(image));
  }

  private showDecorated(background: Node): void {
    SceneDecors.add(background, quarvel.skins.getSlot<Decor[]>('episodeView'));
    this.show(background);
  }

  private show(background: Node): void {
    this.shown?.removeFromParent();
    this.shown = background;
    this.addChild(background);
  }

  private findImage(): string | undefined {
    const { episode } = this;
    return [episode.getExternalBundle(), episode.getBundle()]
      .map((bundle) => bundle?.urls.background)
      .find((image) => typeof image === 'string');
  }
}

/** Creates an image that fills its page. Those of a vertical strip are as high as their page, and may be narrower. */
function createCover(image: string): Node {
  const cover = new Sprite(image);
  const { direction, height: pageHeight } = pagesStyle;
  const { width, height } = getSceneSize();
  const isVertical = direction === 'vertical' && pageHeight !== 'scene';
  if (isVertical) cover.setScale((pageHeight + OVERLAP) / cover.height);
  else cover.setScale(Math.max((width + OVERLAP) / cover.width, height / cover.height));
  return cover;
}

function createPlate(): Node {
  const plate = createScale9Sprite('@episodes_resources#frame#episode_bg_png');
  const { width, height } = forMode(episodeViewStyle.Background);
  plate.setContentSize(width, height);
  return plate;
}

function createClouds(): Node {
  const clouds = new Spine('@episodes_resources#json#clouds_json');
  const { width, height } = forMode(episodeViewStyle.Background);
  clouds.setScale(width / clouds.width, height / clouds.height);
  clouds.setAnimation(0, 'idle', true);
  return clouds;
}
