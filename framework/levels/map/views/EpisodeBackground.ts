import { forMode, Node, Sprite } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { type Decor, SceneDecors } from '../../../ui/skins/SceneDecors';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';

/** Images overlap their neighbours by this length, so that no gap can show between the pages. */
const OVERLAP = 2;

/** The background of a page: the episode's own image and animations, if it has any, or else the common one. */
export class EpisodeBackground extends Node {
  private shown?: Node;

  constructor(private readonly episode: HoseEpisode) {
    super();
    if (!this.findImage()) this.showCommon();
  }

  /** Shows the common image while the episode's own one is missing. */
  showCommon(): void {
    if (this.shown) return;
    if (this.episode.isComingSoon() && !episodeViewStyle.comingSoon.hasGround) {
      this.show(createClouds());
      return;
    }
    const sprite = createScale9Sprite('@episodes_resources#frame#episode_bg_png');
    const { width, height } = forMode(episodeViewStyle.Background);
    sprite.setContentSize(width, height);
    SceneDecors.add(sprite, quarvel.skins.getSlot<Decor[]>('episodeView'));
    this.show(sprite);
  }

  /** Shows the episode's own image and animations. Call it when all its bundles are loaded. */
  showOwn(): void {
    const image = this.findImage();
    if (image) {
      const sprite = new Sprite(image);
      const { width, height } = getSceneSize();
      sprite.setScale(Math.max((width + OVERLAP) / sprite.width, height / sprite.height));
      this.show(sprite);
    }
    for (const json of this.listAnimations()) {
      const animation = new Spine(json);
      animation.setAnimation(0, 'animation', true);
      this.addChild(animation, 1);
    }
  }

  private show(picture: Node): void {
    this.shown?.removeFromParent();
    this.shown = picture;
    this.addChild(picture);
  }

  private findImage(): string | undefined {
    const { episode } = this;
    return [episode.getExternalBundle(), episode.getBundle()]
      .map((bundle) => bundle?.urls.background)
      .find((image) => typeof image === 'string');
  }

  /** `spine_0_json`, `spine_1_json` and so on, and the island in games that have them. */
  private listAnimations(): string[] {
    const { episode } = this;
    const spines = episode.getExternalBundle()?.jsons ?? {};
    const list: string[] = [];
    while (spines[`spine_${list.length}_json`]) list.push(spines[`spine_${list.length}_json`]!);
    const island = episode.getIslandBundle()?.jsons[`island_${episode.episodeNo}_json`];
    return island ? [...list, island] : list;
  }
}

function createClouds(): Node {
  const clouds = new Spine('@episodes_resources#json#clouds_json');
  const { width, height } = forMode(episodeViewStyle.Background);
  clouds.setScale(width / clouds.width, height / clouds.height);
  clouds.setAnimation(0, 'idle', true);
  return clouds;
}
