import { Graphics } from 'pixi.js';
import { Node } from './Node';

/** Lines and shapes for tests and debugging. The y axis of its pen points down, from the node's lower left corner. */
export class Graphic extends Node {
  declare readonly ownView: Graphics;

  constructor() {
    super(new Graphics());
  }

  draw(paint: (pen: Graphics) => void): void {
    this.ownView.clear();
    paint(this.ownView);
  }
}
