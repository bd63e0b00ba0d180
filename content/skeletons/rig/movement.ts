import type { AnimationRecord, KeyRecord } from '../../../engine/skeleton/SkeletonFile';
import { type Course, flow, type Written } from './keys';

export type Pair = readonly [x: number, y: number];

/** What a part does in a movement. Places and angles are told from the part's place at rest, y upwards. */
export interface Moves {
  /** Degrees anticlockwise. */
  turn?: Course<number>;
  move?: Course<Pair>;
  /** Factors on width and height. */
  size?: Course<Pair>;
  shear?: Course<Pair>;
  /** Opacity, 0..1. */
  fade?: Course<number>;
  /** Colour as "rrggbb" multiplied with the picture. */
  tint?: Course<string>;
  /** Another look of the part; "" shows nothing. */
  show?: Course<string>;
}

/** What happens in one movement, by part. */
export interface Movement {
  seconds: number;
  parts: Record<string, Moves>;
  /** Parts that stand elsewhere in the order meanwhile: by how many places forward. */
  order?: Record<string, number>;
}

export const movement = (seconds: number, parts: Record<string, Moves>, order?: Record<string, number>): Movement => ({
  seconds,
  parts,
  order,
});

/** The names that a movement may speak of. */
export interface PartNames {
  bones: ReadonlySet<string>;
  slots: ReadonlySet<string>;
  /** Under which name a slot shows one of its looks. */
  lookOf(slot: string, look: string): string | null;
  /** The colour that a part has at rest. */
  tintOf(slot: string): string;
}

const round = (value: number) => +value.toFixed(3);

export function writeMovement({ seconds, parts, order }: Movement, names: PartNames): AnimationRecord {
  const bones: Record<string, Record<string, KeyRecord[]>> = {};
  const slots: Record<string, Record<string, KeyRecord[]>> = {};
  const keysOf = <V>(course: Course<V>) => (typeof course === 'function' ? course(seconds) : course);

  for (const [part, { turn, move, size, shear, fade, tint, show }] of Object.entries(parts)) {
    const bone: Record<string, KeyRecord[]> = {};
    const slot: Record<string, KeyRecord[]> = {};
    if (turn) bone.rotate = numbers(keysOf(turn), ([value]) => ({ value }));
    for (const [name, course] of Object.entries({ translate: move, scale: size, shear })) {
      if (course) bone[name] = numbers(keysOf(course), ([x, y]) => ({ x, y }));
    }
    if (fade || tint) slot.rgba = colors(fade && keysOf(fade), tint ? keysOf(tint) : [[0, names.tintOf(part)]]);
    if (show)
      slot.attachment = keysOf(show).map(([time, look]) => ({ time: round(time), name: names.lookOf(part, look) }));
    if (Object.keys(bone).length) bones[known(part, names.bones)] = bone;
    if (Object.keys(slot).length) slots[known(part, names.slots)] = slot;
  }
  return {
    ...(Object.keys(bones).length && { bones }),
    ...(Object.keys(slots).length && { slots }),
    ...(order && { drawOrder: [{ offsets: offsetsOf(order, [...names.slots]) }] }),
  };
}

function known(part: string, names: ReadonlySet<string>): string {
  if (!names.has(part)) throw new Error(`A movement speaks of "${part}", but there are only ${[...names].join(', ')}`);
  return part;
}

function numbers(written: readonly Written<number | Pair>[], write: (value: number[]) => KeyRecord): KeyRecord[] {
  const keys = written.map(([time, value, way]): Written<number[]> => [time, [value].flat() as number[], way]);
  const ways = flow(keys);
  return keys.map(([time, value], index) => ({
    ...(time && { time: round(time) }),
    ...write(value.map(round)),
    ...(ways[index] && { curve: ways[index] }),
  }));
}

/** Opacity and tint share one course; while one has no key, it keeps its last value. */
function colors(fade: readonly Written<number>[] = [[0, 1]], tint: readonly Written<string>[]): KeyRecord[] {
  const times = [...new Set([...fade, ...tint].map(([time]) => time))].sort((a, b) => a - b);
  const at = <V>(keys: readonly Written<V>[], time: number) => keys.findLast((key) => key[0] <= time) ?? keys[0]!;
  return times.map((time) => {
    const [, opacity, way] = at(fade, time);
    const alpha = Math.round(opacity * 255)
      .toString(16)
      .padStart(2, '0');
    return {
      time: round(time),
      color: at(tint, time)[1] + alpha,
      ...(way === 'step' && { curve: 'stepped' as const }),
    };
  });
}

function offsetsOf(order: Record<string, number>, slots: string[]): KeyRecord['offsets'] {
  return Object.entries(order)
    .map(([slot, offset]) => ({ slot, offset }))
    .sort((a, b) => slots.indexOf(a.slot) - slots.indexOf(b.slot));
}
