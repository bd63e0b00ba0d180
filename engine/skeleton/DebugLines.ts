/*
 * Rebuilds a debug drawing from the current matrices and slot views at each `follow`. It lies in
 * the same container as the slot views, so their corners have to be brought from each view's own
 * space into that of the container, while the bones' numbers only need their y turned over.
 */
import { type Container, Graphics } from 'pixi.js';
import type { SlotSprite } from './SlotSprite';

/** Shows how a skeleton is built: each bone as its two axes, and a frame around each visible attachment. */
export class DebugLines {
  private readonly drawing = new Graphics();

  constructor(
    private readonly view: Container,
    private readonly shown: { bones: boolean; slots: boolean },
  ) {
    this.raise();
  }

  /**
   * Has to follow any re-adding of the slot views, which would otherwise cover the lines.
   */
  raise(): void {
    this.view.addChild(this.drawing);
  }

  follow(bones: Float32Array, slots: readonly SlotSprite[]): void {
    this.drawing.clear();
    // Frames come first so that the bones are drawn over them.
    if (this.shown.slots) for (const { view } of slots) if (view.visible) this.frame(view);
    if (this.shown.bones) this.drawBones(bones);
  }

  destroy(): void {
    this.drawing.destroy();
  }

  private frame(view: Container): void {
    const { left, right, top, bottom } = view.getLocalBounds();
    // Brings `localTransform` up to date with the view's position, which may have changed since
    // the last rendering. The four corners are transformed one by one, so the frame turns with a
    // rotated attachment.
    view.updateLocalTransform();
    const corners = [
      { x: left, y: top },
      { x: right, y: top },
      { x: right, y: bottom },
      { x: left, y: bottom },
    ].map((corner) => view.localTransform.apply(corner));
    this.drawing.poly(corners).stroke({ width: 2, color: 0x3080ff });
  }

  private drawBones(bones: Float32Array): void {
    for (let bone = 0; bone < bones.length; bone += 6) {
      const [a = 0, b = 0, c = 0, d = 0, x = 0, y = 0] = bones.subarray(bone, bone + 6);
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
}
