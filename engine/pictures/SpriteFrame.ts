import type { Texture } from 'pixi.js';

/** A picture in a sheet, or a whole image. Its size is the one it was drawn with, empty borders included. */
export class SpriteFrame {
  /** The link by which it was asked for, if it was one: who gets this frame can follow the link again later. */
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

  /** The same picture, remembered under another link. */
  linked(virtualFrameName: string, spriteFrameName = this.spriteFrameName): SpriteFrame {
    if (virtualFrameName === this.virtualFrameName && spriteFrameName === this.spriteFrameName) return this;
    const frame = new SpriteFrame(this.name, this.texture, spriteFrameName);
    frame.virtualFrameName = virtualFrameName;
    return frame;
  }
}
