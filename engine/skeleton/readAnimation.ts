import { bakeCurve, Keys, type Way } from './Keys';
import { BONE, type Pose } from './Pose';
import { placeOf } from './placeOf';
import { readColor } from './readAttachment';
import type { AnimationRecord, KeyRecord } from './SkeletonFile';
import type { Animation } from './SkeletonModel';
import { AttachmentTimeline, BoneTimeline, ColorTimeline, OrderTimeline, type Timeline } from './timelines';

interface Context {
  names: { bones: readonly string[]; slots: readonly string[] };
  rest: Pose;
  oldCurves: boolean;
}

/** The properties of a bone that move, with the first number of each in the pose and how a key tells them. */
const BONE_PROPERTIES: Record<string, { first: number; values: (key: KeyRecord) => number[] }> = {
  rotate: { first: BONE.rotation, values: ({ value, angle = 0 }) => [value ?? angle] },
  translate: { first: BONE.x, values: ({ x = 0, y = 0 }) => [x, y] },
  scale: { first: BONE.scaleX, values: ({ x = 1, y = 1 }) => [x, y] },
  shear: { first: BONE.shearX, values: ({ x = 0, y = 0 }) => [x, y] },
};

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

function* boneTimelines({ bones = {} }: AnimationRecord, { names, rest, oldCurves }: Context): Iterable<Timeline> {
  for (const [bone, properties] of Object.entries(bones)) {
    const place = placeOf(names.bones, bone, 'bone') * BONE.size;
    for (const [property, keys] of Object.entries(properties)) {
      const known = BONE_PROPERTIES[property];
      if (known && keys.length)
        yield new BoneTimeline(readKeys(keys, known.values, oldCurves), rest, place + known.first);
    }
  }
}

function* slotTimelines({ slots = {} }: AnimationRecord, { names, oldCurves }: Context): Iterable<Timeline> {
  for (const [slot, properties] of Object.entries(slots)) {
    const place = placeOf(names.slots, slot, 'slot');
    for (const [property, keys] of Object.entries(properties)) {
      if (!keys.length) continue;
      if (property === 'attachment') {
        yield new AttachmentTimeline(
          timesOf(keys),
          keys.map(({ name }) => name ?? undefined),
          place,
        );
      } else if (property === 'rgba' || property === 'color') {
        yield new ColorTimeline(
          readKeys(keys, ({ color }) => readColor(color), oldCurves),
          place,
        );
      }
    }
  }
}

const timesOf = (keys: readonly KeyRecord[]) => Float32Array.from(keys, ({ time = 0 }) => time);

function readKeys(keys: readonly KeyRecord[], valuesOf: (key: KeyRecord) => number[], oldCurves: boolean): Keys {
  const values = keys.map(valuesOf);
  const size = values[0]!.length;
  const ways = keys.flatMap((key, index): Way[] => {
    const next = keys[index + 1];
    return values[index]!.map((value, number) => {
      if (!next || key.curve === undefined) return undefined;
      if (key.curve === 'stepped') return 'stepped';
      const start = [key.time ?? 0, value] as const;
      const end = [next.time ?? 0, values[index + 1]![number]!] as const;
      const points = oldCurves
        ? pointsByShare(key, start, end)
        : (key.curve as number[]).slice(number * 4, number * 4 + 4);
      if (points.length < 4) throw new Error('one of its curves lacks points');
      const [time1, value1, time2, value2] = points as [number, number, number, number];
      return bakeCurve([...start, time1, value1, time2, value2, ...end]);
    });
  });
  return new Keys(timesOf(keys), Float32Array.from(values.flat()), ways, size);
}

/** Older files tell the inner points of a curve as shares of the way between the keys. */
function pointsByShare({ curve, c2 = 0, c3 = 1, c4 = 1 }: KeyRecord, start: Pair, end: Pair): number[] {
  const shares = Array.isArray(curve) ? curve : [curve as number, c2, c3, c4];
  return shares.map((share, index) => start[index % 2]! + (end[index % 2]! - start[index % 2]!) * share);
}
type Pair = readonly [number, number];

/** The slots that moved stand where they are told, the others fill the gaps in their usual order. */
function readOrder(offsets: KeyRecord['offsets'] = [], slots: readonly string[]): Uint16Array {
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
