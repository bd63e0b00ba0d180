import { Graphics } from 'pixi.js';
import { Node } from './Node';

/** Lines and shapes for tests and debugging. The y axis of its pen points down, from the node's lower left corner. */
export class Graphic extends Node {
  declare readonly picture: Graphics;

  constructor() {
    super(new Graphics());
  }

  draw(paint: (pen: Graphics) => void): void {
    this.picture.clear();
    paint(this.picture);
  }
}
