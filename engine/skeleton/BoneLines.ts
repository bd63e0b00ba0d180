/*
 * Draws each bone from the six numbers of its matrix, the x axis in red and the y axis in green,
 * 20 units long at scale 1. Each `follow` clears the drawing and builds it anew.
 */
import { type Container, Graphics } from 'pixi.js';

/** Draws the bones of a skeleton for debugging, each as its two axes. */
export class BoneLines {
  private readonly drawing = new Graphics();

  constructor(private readonly picture: Container) {
    this.raise();
  }

  /**
   * Adding a child again moves it to the end, above everything added since.
   */
  raise(): void {
    this.picture.addChild(this.drawing);
  }

  follow(bones: Float32Array): void {
    this.drawing.clear();
    for (let bone = 0; bone < bones.length; bone += 6) {
      const [a = 0, b = 0, c = 0, d = 0, x = 0, y = 0] = bones.subarray(bone, bone + 6);
      // The skeleton's y points up and Pixi's down, hence the minus.
      this.drawing
        .moveTo(x, -y)
        .lineTo(x + a * 20, -(y + c * 20))
        .stroke({ width: 3, color: 0xff3040 });
      this.drawing
        .moveTo(x, -y)
        .lineTo(x + b * 20, -(y + d * 20))
        .stroke({ width: 3, color: 0x30c040 });
    }
  }

  destroy(): void {
    this.drawing.destroy();
  }
}
