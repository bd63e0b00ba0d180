/** Indexes of a bone's numbers: position and form in its parent's space, degrees anticlockwise. */
export const BONE = { x: 0, y: 1, rotation: 2, scaleX: 3, scaleY: 4, shearX: 5, shearY: 6, size: 7 } as const;

/** State of a skeleton at one moment: its bones, and the attachments, colours and order of its slots. */
export class Pose {
  readonly bones: Float32Array;
  /** Red, green, blue and alpha of each slot, from 0 to 1. */
  readonly colors: Float32Array;
  readonly attachments: (string | undefined)[];
  /** Indexes of the slots from back to front. */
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

  /** Interpolates towards another pose; 1 reaches it. Bones rotate in the shorter direction. */
  lean(towards: Pose, fraction: number): void {
    const { bones, colors } = this;
    for (let i = 0; i < bones.length; i++) {
      let way = towards.bones[i]! - bones[i]!;
      if (i % BONE.size === BONE.rotation) way -= 360 * Math.round(way / 360);
      bones[i]! += way * fraction;
    }
    for (let i = 0; i < colors.length; i++) colors[i]! += (towards.colors[i]! - colors[i]!) * fraction;
  }
}
