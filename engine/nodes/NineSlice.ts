import { NineSliceSprite } from 'pixi.js';
import { type FrameSource, findFrame, noFrame } from '../pictures/findFrame';
import type { SpriteFrame } from '../pictures/SpriteFrame';
import { Node } from './Node';

/** How far the parts reach into the picture that keep their size: the corners and, one way, the edges. */
export interface Insets {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** A picture that grows to any size without stretching its corners. */
export class NineSlice extends Node {
  declare readonly picture: NineSliceSprite;
  virtualFrameName = '';
  spriteFrameName = '';
  private frame: SpriteFrame = noFrame;

  /** Without insets, the picture is cut into thirds. */
  constructor(
    frame?: FrameSource | null,
    private readonly insets?: Insets,
  ) {
    super(new NineSliceSprite({ texture: noFrame.texture, anchor: { x: 0, y: 1 } }));
    this.setAnchorPoint(0.5, 0.5);
    if (frame === undefined || frame === null) return;
    this.setSpriteFrame(frame);
    this.setContentSize(this.frame.width, this.frame.height);
  }

  /** Changes the picture and keeps the size. */
  setSpriteFrame(source: FrameSource): void {
    const frame = findFrame(source);
    this.frame = frame;
    this.virtualFrameName = frame.virtualFrameName;
    this.spriteFrameName = frame.spriteFrameName;
    const { left, right, top, bottom } = this.insets ?? thirds(frame);
    const { picture } = this;
    picture.texture = frame.texture;
    picture.leftWidth = left;
    picture.rightWidth = right;
    picture.topHeight = top;
    picture.bottomHeight = bottom;
  }

  getSpriteFrame(): SpriteFrame {
    return this.frame;
  }

  refreshVirtualSpriteFrame(): void {
    if (this.virtualFrameName) this.setSpriteFrame(this.virtualFrameName);
  }

  override setContentSize(width: number, height: number): void {
    super.setContentSize(width, height);
    this.picture.setSize(Math.max(0, width), Math.max(0, height));
  }
}

function thirds({ width, height }: SpriteFrame): Insets {
  const left = Math.round(width / 3);
  const top = Math.round(height / 3);
  return { left, right: width - left - Math.round(width / 3), top, bottom: height - top - Math.round(height / 3) };
}
