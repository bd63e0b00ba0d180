import { type Keys, keyAt } from './Keys';
import { BONE, type Pose } from './Pose';

/** One property that a movement changes. It writes over what the movements on lower tracks have made of it. */
export interface Timeline {
  readonly still: boolean;
  readonly end: number;
  apply(pose: Pose, time: number): void;
}

const read = new Float32Array(4);

/** Turns, moves, stretches or shears a bone from its place at rest. */
export class BoneTimeline implements Timeline {
  constructor(
    private readonly keys: Keys,
    private readonly rest: Pose,
    /** Where the first of the numbers stands in the pose. */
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

/** Colours a slot and makes it fade. */
export class ColorTimeline implements Timeline {
  constructor(
    private readonly keys: Keys,
    /** Where the first of the numbers stands in the pose. */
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

/** Changes what a slot shows: open and closed eyes. */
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

/** Lets slots change places, so that an arm can reach in front of the body and behind it. */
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
