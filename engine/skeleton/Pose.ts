/** Numbers kept for each bone: its place and form in its parent's space, degrees anticlockwise. */
export const BONE = { x: 0, y: 1, rotation: 2, scaleX: 3, scaleY: 4, shearX: 5, shearY: 6, size: 7 } as const;

/** How a skeleton stands at one moment: its bones, and what its slots show in which colour and order. */
export class Pose {
  readonly bones: Float32Array;
  /** Red, green, blue and opacity of each slot, 0..1. */
  readonly colors: Float32Array;
  readonly attachments: (string | undefined)[];
  /** The slots from back to front. */
  readonly order: Uint16Array;

  constructor(boneCount: number, slotCount: number) {
    this.bones = new Float32Array(boneCount * BONE.size);
    this.colors = new Float32Array(slotCount * 4).fill(1);
    this.attachments = new Array(slotCount).fill(undefined);
    this.order = Uint16Array.from({ length: slotCount }, (_, slot) => slot);
  }

  copy({ bones, colors, attachments, order }: Pose): void {
    this.bones.set(bones);
    this.colors.set(colors);
    this.order.set(order);
    for (let slot = 0; slot < attachments.length; slot++) this.attachments[slot] = attachments[slot];
  }

  /** Goes back towards an earlier pose; a share of 1 reaches it. Bones turn the short way. */
  lean(towards: Pose, share: number): void {
    const { bones, colors } = this;
    for (let i = 0; i < bones.length; i++) {
      let way = towards.bones[i]! - bones[i]!;
      if (i % BONE.size === BONE.rotation) way -= 360 * Math.round(way / 360);
      bones[i]! += way * share;
    }
    for (let i = 0; i < colors.length; i++) colors[i]! += (towards.colors[i]! - colors[i]!) * share;
  }
}
