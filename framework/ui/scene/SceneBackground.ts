import { director, Node, Sprite, TiledSprite } from '../../../engine';
import { findSource } from '../../core/platform/sources';
import { createPicture } from '../spine/createPicture';
import { Spine } from '../spine/Spine';
import { getSceneOffsetY } from './getSceneOffsetY';
import type { SceneContent } from './SceneContent';
import type { BackgroundStyle } from './sceneStyle';

/** The background of a scene. It covers the window at any size. */
export class SceneBackground {
  readonly node: Node;

  constructor(
    private readonly content: SceneContent,
    private readonly style: BackgroundStyle,
    /** Factor by which the background is larger than the window. */
    private readonly margin = 1,
  ) {
    this.node = style.pattern ? this.createPattern(style.pattern) : this.createImage();
    content.addChild(this.node, -10);
    this.updateScale();
  }

  updateScale(): void {
    const { node, content, margin } = this;
    const { width, height } = director.size;
    const cover = (Math.max(width / node.width, height / node.height) * margin) / content.scaleX;
    node.setScale(this.style.scale ?? cover);
    node.stopAllActions();
    const excess = (node.height / margin) * node.scaleY - height;
    // In a small frame, an image that is too high shows more of its lower part.
    if (findSource().smallFrame && excess > 0) node.y = content.height / 2 + excess / 3;
  }

  private createPattern(pattern: string): Node {
    const { width, height } = director.size;
    const node = new Node();
    node.setContentSize(width, height + 2);
    node.setAnchorPoint(0.5, 0.5);
    node.setPosition(this.content.width / 2, height / 2 - getSceneOffsetY(this.content));
    const sprite = new TiledSprite(this.style.background ?? pattern, width, height + 2);
    sprite.setPosition(width / 2, height / 2 + 1);
    node.addChild(sprite);
    return node;
  }

  private createImage(): Node {
    const { background, animation, skin } = this.style;
    const sprite = new Sprite(background);
    sprite.setPositionRound(this.content.width / 2, this.content.height / 2);
    const figure = createPicture({ json: animation, idle: 'animation' });
    if (skin && figure instanceof Spine) figure.setSkin(skin);
    if (figure) sprite.put(figure);
    return sprite;
  }
}
