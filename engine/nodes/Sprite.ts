import { Sprite as Picture, type Texture } from 'pixi.js';
import { type FrameSource, findFrame, lookUpFrame, noFrame } from '../pictures/findFrame';
import { mirrored } from '../pictures/mirrored';
import type { SpriteFrame } from '../pictures/SpriteFrame';
import { Node } from './Node';

/** A picture from a sheet or a loaded image. It remembers a link into a bundle and can follow it again. */
export class Sprite extends Node {
  declare readonly picture: Picture;
  virtualFrameName = '';
  spriteFrameName = '';
  private frame: SpriteFrame = noFrame;
  private isFlipped = false;

  /** `null` is no picture yet; a name that is missing or empty is reported. */
  constructor(...args: [frame?: FrameSource | null]) {
    super(new Picture({ texture: noFrame.texture, anchor: { x: 0, y: 1 } }));
    this.setAnchorPoint(0.5, 0.5);
    if (args.length > 0 && args[0] !== null) this.setSpriteFrame(args[0]!);
  }

  setSpriteFrame(source: FrameSource): void {
    const frame = findFrame(source);
    this.frame = frame;
    this.virtualFrameName = frame.virtualFrameName;
    this.spriteFrameName = frame.spriteFrameName;
    this.show(frame.texture);
    this.setContentSize(frame.width, frame.height);
  }

  getSpriteFrame(): SpriteFrame {
    return this.frame;
  }

  /** Changes the picture at the node's next action step. */
  setSpriteFrameAsync(frame: FrameSource): void {
    this.runAsync(() => this.setSpriteFrame(frame));
  }

  /** Follows the link again: the bundles behind it may have changed. One that leads nowhere now changes nothing. */
  refreshVirtualSpriteFrame(): void {
    const frame = this.virtualFrameName && lookUpFrame(this.virtualFrameName);
    if (frame) this.setSpriteFrame(frame);
  }

  /** Left and right are swapped in the picture; the children stay as they are. */
  get flippedX(): boolean {
    return this.isFlipped;
  }
  set flippedX(flipped: boolean) {
    this.isFlipped = flipped;
    this.show(this.frame.texture);
  }

  private show(texture: Texture): void {
    this.picture.texture = this.isFlipped ? mirrored(texture) : texture;
  }
}
