import { NineSliceSprite } from 'pixi.js';
import { type FrameSource, findFrame, lookUpFrame, noFrame } from '../textures/findFrame';
import type { SpriteFrame } from '../textures/SpriteFrame';
import { type Insets, stretchSprite } from '../textures/stretchSprite';
import { Node } from './Node';

/** A texture that is resized without stretching its corners. */
export class NineSlice extends Node {
  declare readonly ownView: NineSliceSprite;
  virtualFrameName = '';
  spriteFrameName = '';
  private frame: SpriteFrame = noFrame;
  private readonly insets?: Insets;

  /**
   * Without insets, the texture is divided into thirds. Pass `null` to set the frame later; a missing name is reported.
   */
  constructor(...args: [frame?: FrameSource | null, insets?: Insets]) {
    super(new NineSliceSprite(noFrame.texture));
    this.setAnchorPoint(0.5, 0.5);
    const [frame, insets] = args;
    this.insets = insets;
    if (args.length === 0 || frame === null) return;
    this.setSpriteFrame(frame!);
    this.setContentSize(this.frame.width, this.frame.height);
  }

  /** Changes the texture and keeps the size. */
  setSpriteFrame(source: FrameSource): void {
    const frame = findFrame(source);
    this.frame = frame;
    this.virtualFrameName = frame.virtualFrameName;
    this.spriteFrameName = frame.spriteFrameName;
    this.stretch();
  }

  getSpriteFrame(): SpriteFrame {
    return this.frame;
  }

  /** Resolves the frame's link again after a change of the bundles. A broken link changes nothing. */
  refreshVirtualSpriteFrame(): void {
    const frame = this.virtualFrameName && lookUpFrame(this.virtualFrameName);
    if (frame) this.setSpriteFrame(frame);
  }

  override setContentSize(width: number, height: number): void {
    super.setContentSize(width, height);
    this.stretch();
  }

  private stretch(): void {
    stretchSprite(this.ownView, this.frame, this.insets ?? thirds(this.frame), this);
  }
}

function thirds({ width, height }: SpriteFrame): Insets {
  const left = Math.round(width / 3);
  const top = Math.round(height / 3);
  return { left, right: width - left - Math.round(width / 3), top, bottom: height - top - Math.round(height / 3) };
}
