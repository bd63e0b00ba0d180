import { Sprite as SpriteView, type Texture } from 'pixi.js';
import { type FrameSource, findFrame, lookUpFrame, noFrame } from '../textures/findFrame';
import { mirrored } from '../textures/mirrored';
import type { SpriteFrame } from '../textures/SpriteFrame';
import { Node } from './Node';

/** Shows a frame of a sheet or a loaded image. It stores a link into a bundle and can resolve it again. */
export class Sprite extends Node {
  declare readonly ownView: SpriteView;
  virtualFrameName = '';
  spriteFrameName = '';
  private frame: SpriteFrame = noFrame;
  private isFlipped = false;

  /** Pass `null` to set the frame later; a missing or empty name is reported. */
  constructor(...args: [frame?: FrameSource | null]) {
    super(new SpriteView({ texture: noFrame.texture, anchor: { x: 0, y: 1 } }));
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

  /** Changes the texture at the node's next action step. */
  setSpriteFrameAsync(frame: FrameSource): void {
    this.runAsync(() => this.setSpriteFrame(frame));
  }

  /** Resolves the frame's link again after a change of the bundles. A broken link changes nothing. */
  refreshVirtualSpriteFrame(): void {
    const frame = this.virtualFrameName && lookUpFrame(this.virtualFrameName);
    if (frame) this.setSpriteFrame(frame);
  }

  /** True when the texture is mirrored horizontally. Children aren't mirrored. */
  get flippedX(): boolean {
    return this.isFlipped;
  }
  set flippedX(flipped: boolean) {
    this.isFlipped = flipped;
    this.show(this.frame.texture);
  }

  private show(texture: Texture): void {
    this.ownView.texture = this.isFlipped ? mirrored(texture) : texture;
  }
}
