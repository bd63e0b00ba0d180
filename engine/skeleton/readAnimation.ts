/*
 * Converts an animation record into timelines that write bone numbers, colours, attachments and
 * the draw order into a pose. `readAnimation` collects them from two generators, which look up
 * each bone or slot by name and most properties in a table. `readKeys` splits the keys into one
 * course per number, and `readWay` decides for each number how it gets to the next key. Unknown
 * properties are skipped, but unknown bones or slots and incomplete curves throw.
 */
import { between } from '../math';
import { bezierCurve, speedCurve, speedsOf } from './curves';
import { Keys, type Way } from './Keys';
import { BONE, type Pose } from './Pose';
import { placeOf } from './placeOf';
import { readColor } from './readAttachment';
import type { AnimationRecord, KeyRecord } from './SkeletonFile';
import type { Animation } from './SkeletonModel';
import { AttachmentTimeline, BoneTimeline, ColorTimeline, OrderTimeline, type Timeline } from './timelines';

interface Context {
  names: { bones: readonly string[]; slots: readonly string[] };
  rest: Pose;
  /** True when curves are given as fractions of the way between two keys, as in older files. */
  byFractions: boolean;
  /** True when keys without a curve are interpolated smoothly. */
  flow: boolean;
}

/** An animated property: the index of its first number in the pose, and the numbers of a key. */
interface Property {
  first: number;
  /**
   * Must return the same count for each key, because `readKeys` takes the number of courses from
   * the first one.
   */
  values: (key: KeyRecord) => number[];
}
const single = (first: number, usual = 0): Property => ({ first, values: ({ value = usual }) => [value] });

const BONE_PROPERTIES: Record<string, Property> = {
  rotate: { first: BONE.rotation, values: ({ value, angle = 0 }) => [value ?? angle] },
  translate: { first: BONE.x, values: ({ x = 0, y = 0 }) => [x, y] },
  scale: { first: BONE.scaleX, values: ({ x = 1, y = 1 }) => [x, y] },
  shear: { first: BONE.shearX, values: ({ x = 0, y = 0 }) => [x, y] },
  // Newer files can animate each axis separately.
  translatex: single(BONE.x),
  translatey: single(BONE.y),
  scalex: single(BONE.scaleX, 1),
  scaley: single(BONE.scaleY, 1),
  shearx: single(BONE.shearX),
  sheary: single(BONE.shearY),
};

/**
 * The numbers are the slot's four channels, so `rgb` drops the fourth and leaves the opacity at
 * index 3 to `alpha`.
 */
const COLOR_PROPERTIES: Record<string, Property> = {
  rgba: { first: 0, values: ({ color }) => readColor(color) },
  color: { first: 0, values: ({ color }) => readColor(color) },
  rgb: { first: 0, values: ({ color }) => readColor(color).slice(0, 3) },
  alpha: single(3, 1),
};

/**
 * The timeline that ends last sets the duration. Without any timelines it is 0 and the animation
 * counts as still, since `every` is true for an empty list.
 */
export function readAnimation(name: string, record: AnimationRecord, context: Context): Animation {
  const timelines = [...boneTimelines(record, context), ...slotTimelines(record, context)];
  const orders = record.drawOrder ?? record.draworder;
  if (orders?.length) {
    timelines.push(
      new OrderTimeline(
        timesOf(orders),
        orders.map(({ offsets }) => readOrder(offsets, context.names.slots)),
      ),
    );
  }
  return {
    name,
    timelines,
    duration: timelines.reduce((longest, { end }) => Math.max(longest, end), 0),
    still: timelines.every(({ still }) => still),
  };
}

function* boneTimelines({ bones = {} }: AnimationRecord, { names, rest, ...curves }: Context): Iterable<Timeline> {
  for (const [bone, properties] of Object.entries(bones)) {
    const place = placeOf(names.bones, bone, 'bone') * BONE.size;
    for (const [property, keys] of Object.entries(properties)) {
      const known = BONE_PROPERTIES[property];
      // Empty lists must be left out: `readKeys` relies on a first key.
      if (known && keys.length) yield new BoneTimeline(readKeys(keys, known.values, curves), rest, place + known.first);
    }
  }
}

function* slotTimelines({ slots = {} }: AnimationRecord, { names, ...curves }: Context): Iterable<Timeline> {
  for (const [slot, properties] of Object.entries(slots)) {
    const place = placeOf(names.slots, slot, 'slot');
    for (const [property, keys] of Object.entries(properties)) {
      if (!keys.length) continue;
      const color = COLOR_PROPERTIES[property];
      if (color) yield new ColorTimeline(readKeys(keys, color.values, curves), place * 4 + color.first);
      if (property !== 'attachment') continue;
      const shown = keys.map(({ name }) => name ?? undefined);
      yield new AttachmentTimeline(timesOf(keys), shown, place);
    }
  }
}

const timesOf = (keys: readonly KeyRecord[]) => Float32Array.from(keys, ({ time = 0 }) => time);

/** One number of a key. Its `speed` in units per second is only set where numbers change smoothly by default. */
interface Moment {
  time: number;
  value: number;
  speed?: number;
}

function readKeys(
  keys: readonly KeyRecord[],
  valuesOf: (key: KeyRecord) => number[],
  { byFractions, flow }: Pick<Context, 'byFractions' | 'flow'>,
): Keys {
  const times = timesOf(keys);
  const values = keys.map(valuesOf);
  // For the keys (0, 0) and (10, 5), the courses are 0, 10 and 0, 5. Each gets its own speeds, as
  // x can turn back where y goes on.
  const courses = values[0]!.map((_, part): Moment[] => {
    const course = values.map((value) => value[part]!);
    const speeds = flow ? speedsOf(times, course) : [];
    return course.map((value, index) => ({ time: times[index]!, value, speed: speeds[index] }));
  });
  // The ways have the same order as the flat values: all numbers of the first key, then those of
  // the second. Those of the last key are undefined, as nothing follows it.
  const ways = keys.flatMap((key, index) =>
    courses.map((course, part) => readWay(key, part, course[index]!, course[index + 1], byFractions)),
  );
  return new Keys(times, Float32Array.from(values.flat()), ways, courses.length);
}

/** Returns how one number of a key, the `part`th, changes until the next key. */
function readWay(key: KeyRecord, part: number, from: Moment, to: Moment | undefined, byFractions: boolean): Way {
  const { curve } = key;
  if (!to || curve === 'linear') return undefined;
  if (curve === 'stepped') return 'stepped';
  if (curve === undefined) return smoothWay(from, to);
  // Newer files list four numbers, two points in time and value, for each number of the key, so
  // part 1 starts at index 4. With fractions, one curve serves all parts.
  const points = byFractions ? pointsByFraction(key, from, to) : (curve as number[]).slice(part * 4);
  if (points.length < 4) throw new Error('incomplete curve');
  const [time1, value1, time2, value2] = points as [number, number, number, number];
  return bezierCurve([from.time, from.value, time1, value1, time2, value2, to.time, to.value]);
}

function smoothWay(from: Moment, to: Moment): Way {
  if (from.speed === undefined || to.speed === undefined) return undefined;
  // A value that rests between two keys needs no samples, since the linear way gives the same.
  const isStill = from.value === to.value && from.speed === 0 && to.speed === 0;
  return isStill ? undefined : speedCurve(from.value, from.speed, to.value, to.speed, to.time - from.time);
}

/** Older files give the control points of a curve as fractions of the way between the keys. */
function pointsByFraction({ curve, c2 = 0, c3 = 1, c4 = 1 }: KeyRecord, from: Moment, to: Moment): number[] {
  // A curve of 0.25 with the defaults 0, 1 and 1, between the times 1 and 3 and the values 10 and
  // 20, gives the points (1.5, 10) and (3, 20).
  const fractions = Array.isArray(curve) ? curve : [curve as number, c2, c3, c4];
  return fractions.map((fraction, index) =>
    index % 2 === 0 ? between(from.time, to.time, fraction) : between(from.value, to.value, fraction),
  );
}

/** Moves some slots by their offsets; the others fill the gaps in their usual order. */
function readOrder(offsets: KeyRecord['offsets'] = [], slots: readonly string[]): Uint16Array {
  // With four slots and an offset of 2 for the first, `order` starts as gap, gap, 0, gap. The gaps
  // take 1, 2 and 3, so the result is 1, 2, 0, 3: slot indices by place in the drawing order.
  const order: (number | undefined)[] = new Array(slots.length).fill(undefined);
  const moved = new Set<number>();
  for (const { slot, offset } of offsets) {
    const place = placeOf(slots, slot, 'slot');
    moved.add(place);
    order[place + offset] = place;
  }
  let next = 0;
  return Uint16Array.from(order, (slot) => {
    if (slot !== undefined) return slot;
    while (moved.has(next)) next++;
    return next++;
  });
}
