import { Graphics } from 'pixi.js';
import { Node } from './Node';

/** Shows its children only inside its own rectangle, and passes no touches outside it. */
export class Clip extends Node {
  override readonly cutsTouches = true;
  declare readonly ownView: Graphics;

  constructor(width = 0, height = 0) {
    super(new Graphics());
    this.viewForChildren().mask = this.ownView;
    this.setContentSize(width, height);
  }

  override setContentSize(width: number, height: number): void {
    super.setContentSize(width, height);
    this.ownView.clear().rect(0, -height, width, height).fill(0xffffff);
  }
}
