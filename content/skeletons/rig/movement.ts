import type { AnimationRecord, KeyRecord } from '../../../engine/skeleton/SkeletonFile';
import type { Pair } from './courses';
import { type Course, type Key, keysOf } from './keys';

/** The movements of a part in an animation. Positions and angles are relative to the part at rest, with y upwards. */
export interface Moves {
  /** Degrees anticlockwise. */
  turn?: Course<number>;
  move?: Course<Pair>;
  /** Factors on width and height; one number for both. */
  size?: Course<Pair>;
  shear?: Course<Pair>;
  /** Opacity, 0..1. */
  fade?: Course<number>;
  /** Colour as "rrggbb" that the image is multiplied with. */
  tint?: Course<string>;
  /** Name of another drawing of the part; "none" hides it. */
  show?: Course<string>;
}

/** An animation: the movements of each part. */
export interface Movement {
  seconds: number;
  parts: Record<string, Moves>;
  /** Parts that are drawn in another order during the animation: by how many places they move forward. */
  order?: Record<string, number>;
}

export const movement = (seconds: number, parts: Record<string, Moves>, order?: Record<string, number>): Movement => ({
  seconds,
  parts,
  order,
});

/** Names of a figure that an animation can use. */
export interface PartNames {
  bones: ReadonlySet<string>;
  /** The parts with drawings, from back to front, and their colours at rest. */
  tints: ReadonlyMap<string, string>;
}

const round = (value: number) => +value.toFixed(3);
const numbersIn = (text: string) => text.split(',').map(Number);
const pairIn = (text: string) => {
  const [x = 1, y = x] = numbersIn(text);
  return [x, y] as const;
};
const asIs = (text: string) => text;

type Timelines = Record<string, KeyRecord[]>;

export function writeMovement({ seconds, parts, order }: Movement, names: PartNames): AnimationRecord {
  const bones: Record<string, Timelines> = {};
  const slots: Record<string, Timelines> = {};
  for (const [part, moves] of Object.entries(parts)) {
    const bone = writeBone(moves, seconds);
    const slot = writeSlot(moves, seconds, names.tints.get(part));
    if (!isEmpty(bone)) bones[known(part, names.bones)] = bone;
    if (!isEmpty(slot)) slots[known(part, names.tints)] = slot;
  }
  return {
    ...(!isEmpty(bones) && { bones }),
    ...(!isEmpty(slots) && { slots }),
    ...(order && { drawOrder: [{ offsets: offsetsOf(order, [...names.tints.keys()]) }] }),
  };
}

const isEmpty = (record: object) => Object.keys(record).length === 0;

/** Writes how a part moves. */
function writeBone({ turn, move, size, shear }: Moves, seconds: number): Timelines {
  const bone: Timelines = {};
  if (turn) bone.rotate = numbers(keysOf(turn, seconds, Number), ([value]) => ({ value }));
  for (const [name, course] of Object.entries({ translate: move, scale: size, shear })) {
    if (course) bone[name] = numbers(keysOf(course, seconds, pairIn), ([x, y]) => ({ x, y }));
  }
  return bone;
}

/** Writes how a part's drawing changes. `restTint` is its colour outside the animation. */
function writeSlot({ fade, tint, show }: Moves, seconds: number, restTint = 'ffffff'): Timelines {
  const slot: Timelines = {};
  if (fade || tint) {
    slot.rgba = colors(
      fade ? keysOf(fade, seconds, Number) : [{ time: 0, value: 1 }],
      tint ? keysOf(tint, seconds, asIs) : [{ time: 0, value: restTint }],
    );
  }
  if (show) {
    slot.attachment = keysOf(show, seconds, asIs).map(({ time, value }) => ({
      time: round(time),
      name: value === 'none' ? null : value,
    }));
  }
  return slot;
}

function known(part: string, names: { has(name: string): boolean; keys(): Iterable<string> }): string {
  if (!names.has(part)) throw new Error(`Movement: no part "${part}" among ${[...names.keys()].join(', ')}`);
  return part;
}

function numbers(keys: readonly Key<number | Pair>[], write: (value: number[]) => KeyRecord): KeyRecord[] {
  return keys.map((key) => ({
    ...timeAndWay(key),
    ...write(([key.value].flat() as number[]).map(round)),
  }));
}

const timeAndWay = ({ time, way }: Pick<Key<unknown>, 'time' | 'way'>): KeyRecord => ({
  ...(time && { time: round(time) }),
  ...(way && { curve: way === 'hold' ? 'stepped' : 'linear' }),
});

/** Returns an opacity from 0 to 1 as the last two digits of a colour. */
export const writeAlpha = (opacity: number): string =>
  Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');

/** Combines opacity and tint into one list of colours. Where one of them has no key, its previous value stays. */
function colors(fade: readonly Key<number>[], tint: readonly Key<string>[]): KeyRecord[] {
  const times = [...new Set([...fade, ...tint].map(({ time }) => time))].sort((a, b) => a - b);
  const at = <V>(keys: readonly Key<V>[], time: number) => keys.findLast((key) => key.time <= time) ?? keys[0]!;
  return times.map((time) => {
    const { value, way } = at(fade, time);
    return { ...timeAndWay({ time, way }), color: at(tint, time).value + writeAlpha(value) };
  });
}

function offsetsOf(order: Record<string, number>, slots: string[]): KeyRecord['offsets'] {
  return Object.entries(order)
    .map(([slot, offset]) => ({ slot, offset }))
    .sort((a, b) => slots.indexOf(a.slot) - slots.indexOf(b.slot));
}
