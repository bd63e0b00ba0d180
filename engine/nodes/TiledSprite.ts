/*
 * Shows one texture as a repeating pattern by wrapping a Pixi TilingSprite in a Node.
 */
import { TilingSprite } from 'pixi.js';
import { type FrameSource, findFrame } from '../textures/findFrame';
import { Node } from './Node';

/** Fills its size with repetitions of one texture. */
export class TiledSprite extends Node {
  declare readonly ownView: TilingSprite;

  constructor(frame: FrameSource, width: number, height: number) {
    super(new TilingSprite({ texture: findFrame(frame).texture, anchor: { x: 0, y: 1 } }));
    this.setAnchorPoint(0.5, 0.5);
    this.setContentSize(width, height);
  }

  override setContentSize(width: number, height: number): void {
    super.setContentSize(width, height);
    // The view has its own size; without this call the pattern would keep its former area while
    // the node's size changes.
    this.ownView.setSize(width, height);
  }
}
