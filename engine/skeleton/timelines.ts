import { type Keys, keyAt } from './Keys';
import { BONE, type Pose } from './Pose';

/** Keyframes of one property. They overwrite the values of lower tracks. */
export interface Timeline {
  readonly still: boolean;
  readonly end: number;
  apply(pose: Pose, time: number): void;
}

const read = new Float32Array(4);

/** Animates position, rotation, scale or shear of a bone, relative to its rest pose. */
export class BoneTimeline implements Timeline {
  constructor(
    private readonly keys: Keys,
    private readonly rest: Pose,
    /** Index of the first number in the pose. */
    private readonly place: number,
  ) {}

  get still(): boolean {
    return this.keys.still;
  }
  get end(): number {
    return this.keys.times.at(-1)!;
  }

  apply({ bones }: Pose, time: number): void {
    const { keys, rest, place } = this;
    keys.read(time, read);
    const property = place % BONE.size;
    const multiplies = property === BONE.scaleX || property === BONE.scaleY;
    for (let i = 0; i < keys.size; i++) {
      const atRest = rest.bones[place + i]!;
      bones[place + i] = multiplies ? atRest * read[i]! : atRest + read[i]!;
    }
  }
}

/** Animates the colour and alpha of a slot. */
export class ColorTimeline implements Timeline {
  constructor(
    private readonly keys: Keys,
    /** Index of the first number in the pose. */
    private readonly place: number,
  ) {}

  get still(): boolean {
    return this.keys.still;
  }
  get end(): number {
    return this.keys.times.at(-1)!;
  }

  apply({ colors }: Pose, time: number): void {
    this.keys.read(time, read);
    for (let i = 0; i < this.keys.size; i++) colors[this.place + i] = read[i]!;
  }
}

/** Changes a slot's attachment, for example from open to closed eyes. */
export class AttachmentTimeline implements Timeline {
  constructor(
    private readonly times: Float32Array,
    private readonly names: readonly (string | undefined)[],
    private readonly slot: number,
  ) {}

  get still(): boolean {
    return this.times.length < 2;
  }
  get end(): number {
    return this.times.at(-1)!;
  }

  apply({ attachments }: Pose, time: number): void {
    const key = keyAt(this.times, time);
    if (key >= 0) attachments[this.slot] = this.names[key];
  }
}

/** Changes the drawing order of the slots, for example to put an arm in front of the body. */
export class OrderTimeline implements Timeline {
  constructor(
    private readonly times: Float32Array,
    private readonly orders: readonly Uint16Array[],
  ) {}

  get still(): boolean {
    return this.times.length < 2;
  }
  get end(): number {
    return this.times.at(-1)!;
  }

  apply({ order }: Pose, time: number): void {
    const key = keyAt(this.times, time);
    if (key >= 0) order.set(this.orders[key]!);
  }
}
