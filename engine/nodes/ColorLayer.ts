/*
 * Stretches the renderer's shared white texture to the node's size and lets the node's colour tint
 * it.
 */
import { Rectangle, Sprite as SpriteView, Texture } from 'pixi.js';
import { looseTexture } from '../textures/looseTexture';
import { Node } from './Node';

/** A rectangle of one colour. */
export class ColorLayer extends Node {
  declare readonly ownView: SpriteView;

  constructor(color = 0, width = 0, height = 0) {
    super(new SpriteView({ texture: Texture.EMPTY, anchor: { x: 0, y: 1 } }));
    this.color = color;
    this.setContentSize(width, height);
  }

  override setContentSize(width: number, height: number): void {
    super.setContentSize(width, height);
    // As both `orig` and `trim`, this makes the sprite measure the requested size, without
    // touching its scale.
    const size = new Rectangle(0, 0, width, height);
    this.ownView.texture = looseTexture({ source: Texture.WHITE.source, orig: size, trim: size });
  }
}
