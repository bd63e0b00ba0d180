/*
 * Turns one slot's attachment into a pixi.js object that moves with the bones. `show` picks the
 * texture and the kind of object, a sprite for regions or a mesh view for meshes. `follow` then
 * applies colour and bone matrices and must run after `show`, as it uses the attachment stored
 * there. Regions get a new transform, while meshes stay untransformed and get new vertex
 * positions. `color` and `place` repeat what the current view already holds, so that unchanged
 * values are skipped.
 */
import { Matrix, MeshGeometry, Mesh as MeshView, Sprite as SpriteView, Texture } from 'pixi.js';
import type { Attachment, Mesh, Region } from './SkeletonModel';

/** Draws the attachment of one slot. The renderer's object is reused while only the texture changes. */
export class SlotSprite {
  view: SpriteView | MeshView = new SpriteView({ anchor: 0.5, visible: false });
  private shown?: Attachment;
  private isEmpty = true;
  private color = 0xffffff;
  private readonly place = new Matrix();

  constructor(
    private readonly textureOf: (image: string) => Texture,
    private readonly glows: boolean,
  ) {
    this.prepare();
  }

  /** Shows an attachment. Returns true when the renderer's object has been replaced. */
  show(attachment: Attachment | undefined): boolean {
    if (attachment === this.shown) return false;
    this.shown = attachment;
    const texture = attachment ? this.textureOf(attachment.image) : Texture.EMPTY;
    // An attachment without a texture still counts as shown, but `follow` then leaves the view
    // hidden.
    this.isEmpty = texture === Texture.EMPTY;
    this.view.visible = !this.isEmpty;
    if (!attachment || this.isEmpty) return false;
    const isMesh = attachment.kind === 'mesh';
    if (!isMesh && this.view instanceof SpriteView) {
      this.view.texture = texture;
      return false;
    }
    // A mesh view is bound to the geometry of its attachment, so only a change from sprite to
    // sprite can keep the object. After `true`, the caller has to put the new `view` in the place
    // of the destroyed one.
    this.view.destroy();
    this.view = isMesh ? meshView(attachment, texture) : new SpriteView({ texture, anchor: 0.5 });
    this.prepare();
    return true;
  }

  /** Applies the bones and the slot's colour (four channels from the index `place`). */
  follow(bones: Float32Array, bone: number, colors: Float32Array, place: number): void {
    const { shown, view } = this;
    if (!shown || this.isEmpty) return;
    const [red, green, blue, opacity] = shown.color;
    view.alpha = colors[place + 3]! * opacity;
    // The renderer would draw transparent objects too.
    view.visible = view.alpha > 0;
    if (!view.visible) return;
    const color =
      (Math.round(colors[place]! * red * 255) << 16) |
      (Math.round(colors[place + 1]! * green * 255) << 8) |
      Math.round(colors[place + 2]! * blue * 255);
    if (color !== this.color) {
      this.color = color;
      view.tint = color;
    }
    if (shown.kind === 'mesh') bendMesh(view as MeshView, shown, bones);
    else this.placeRegion(shown, bones, bone * 6);
  }

  /** The renderer's y axis points down: every second row and column changes its sign. */
  private placeRegion(region: Region, bones: Float32Array, at: number): void {
    const { view, place } = this;
    const { width, height } = view.texture.orig;
    // The sprite is measured in texture pixels: a region 50 wide on a texture 100 wide needs the
    // scale 0.5.
    const scaleX = region.width / width;
    const scaleY = region.height / height;
    const a = bones[at]!;
    const b = bones[at + 1]!;
    const c = bones[at + 2]!;
    const d = bones[at + 3]!;
    const xx = (a * region.a + b * region.c) * scaleX;
    const xy = -(c * region.a + d * region.c) * scaleX;
    const yx = -(a * region.b + b * region.d) * scaleY;
    const yy = (c * region.b + d * region.d) * scaleY;
    const x = a * region.tx + b * region.ty + bones[at + 4]!;
    const y = -(c * region.tx + d * region.ty + bones[at + 5]!);
    // Most bones of a unit don't move in a frame.
    if (xx === place.a && xy === place.b && yx === place.c && yy === place.d && x === place.tx && y === place.ty)
      return;
    place.set(xx, xy, yx, yy, x, y);
    // Two skew angles can express every rotation, scale and reflection.
    view.skew.set(Math.atan2(yx, yy), Math.atan2(xy, xx));
    view.scale.set(Math.sqrt(xx * xx + xy * xy), Math.sqrt(yx * yx + yy * yy));
    view.position.set(x, y);
  }

  /**
   * A new view starts untransformed, white and with normal blending. Without this reset, `follow`
   * could take the old view's state for the new one's and skip a change.
   */
  private prepare(): void {
    this.place.identity();
    if (this.glows) this.view.blendMode = 'add';
    this.color = 0xffffff;
  }
}

function meshView({ uvs, triangles }: Mesh, texture: Texture): MeshView {
  const geometry = new MeshGeometry({ positions: new Float32Array(uvs.length), uvs, indices: triangles });
  return new MeshView({ geometry, texture });
}

function bendMesh(view: MeshView, { corners }: Mesh, bones: Float32Array): void {
  const geometry = view.geometry as MeshGeometry;
  const { positions } = geometry;
  // Each bone entry takes four numbers. A vertex with two bones at index 0 has `end` 9, is read at
  // 1 and 5, and leaves `read` at 9, the count of the next vertex.
  for (let corner = 0, read = 0; read < corners.length; corner += 2) {
    let x = 0;
    let y = 0;
    const end = read + 1 + corners[read]! * 4;
    for (read++; read < end; read += 4) {
      const at = corners[read]! * 6;
      const ownX = corners[read + 1]!;
      const ownY = corners[read + 2]!;
      const weight = corners[read + 3]!;
      x += (bones[at]! * ownX + bones[at + 1]! * ownY + bones[at + 4]!) * weight;
      y += (bones[at + 2]! * ownX + bones[at + 3]! * ownY + bones[at + 5]!) * weight;
    }
    positions[corner] = x;
    positions[corner + 1] = -y;
  }
  // The positions were changed in place, which the renderer doesn't notice by itself.
  geometry.getBuffer('aPosition').update();
}
