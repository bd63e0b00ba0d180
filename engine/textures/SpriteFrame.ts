import type { Texture } from 'pixi.js';

/** A frame of a sheet, or a whole image. Its size includes the transparent borders of the original. */
export class SpriteFrame {
  /** The link that the frame was requested with, if any. It can be resolved again later. */
  virtualFrameName = '';

  constructor(
    readonly name: string,
    readonly texture: Texture,
    public spriteFrameName = name,
  ) {}

  get width(): number {
    return this.texture.orig.width;
  }
  get height(): number {
    return this.texture.orig.height;
  }

  /** Returns the same frame with another link. */
  linked(virtualFrameName: string, spriteFrameName = this.spriteFrameName): SpriteFrame {
    if (virtualFrameName === this.virtualFrameName && spriteFrameName === this.spriteFrameName) return this;
    const frame = new SpriteFrame(this.name, this.texture, spriteFrameName);
    frame.virtualFrameName = virtualFrameName;
    return frame;
  }
}
