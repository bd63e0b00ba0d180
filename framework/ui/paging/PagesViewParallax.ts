import { director, Node, Sprite } from '../../../engine';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { getSceneSize } from '../scene/getSceneSize';
import { Spine } from '../spine/Spine';
import type { PagingScrollView } from './PagingScrollView';
import { ParallaxBackground } from './ParallaxBackground';

export interface ParallaxStyle {
  /** Number of layers for vertical, square and horizontal screens. */
  layers: readonly [number, number, number];
  /** `scene` stands for the size of the scene. */
  width: number | 'scene';
  height: number | 'scene';
  /** Bundle with the images `episodes_bg_jpg_0` and so on, and the one with `side_animation_0` and so on. */
  images: string;
  bundle: string;
  /** Fraction of the pages' movement that each layer follows: 0 stands still. */
  speed: readonly number[];
  zIndex: readonly number[];
}

/** The background layers behind a strip of pages. */
export class PagesViewParallax {
  private readonly sprites: Sprite[] = [];

  constructor(
    private readonly styles: ParallaxStyle,
    private readonly strip: PagingScrollView,
  ) {
    const { container, axis } = strip;
    const { layers, speed, zIndex } = styles;
    for (let layer = 0; layer < layers[quarvel.wideMode.mode]; layer++) {
      const image = bundles[styles.images]?.urls[`episodes_bg_jpg_${layer}`] as string | undefined;
      const animation = bundles[styles.bundle]?.jsons[`side_animation_${layer}`];
      if (!image && !animation) continue;
      const createTile = () => this.createTile(image, animation);
      container.addChild(new ParallaxBackground(speed[layer]!, axis, createTile), zIndex[layer]!);
    }
    this.updateScale();
  }

  /** Makes the images cover the window. */
  updateScale(): void {
    const low = this.strip.convertToNodeSpace({ x: 0, y: 0 });
    const high = this.strip.convertToNodeSpace({ x: director.size.width, y: director.size.height });
    for (const sprite of this.sprites)
      sprite.setScale(Math.max((high.x - low.x) / sprite.width, (high.y - low.y) / sprite.height));
  }

  private createTile(image?: string, animation?: string): Node {
    const scene = getSceneSize();
    const { width, height } = this.styles;
    const tile = new Node();
    tile.setContentSize(width === 'scene' ? scene.width : width, height === 'scene' ? scene.height : height);
    tile.setAnchorPoint(0.5, 0.5);
    if (image) {
      const sprite = new Sprite(image);
      this.sprites.push(sprite);
      tile.put(sprite);
    }
    if (animation) {
      const spine = new Spine(animation);
      spine.setAnimation(0, 'animation', true);
      tile.put(spine);
    }
    return tile;
  }
}
