/** One or two numbers, or a word, at some second. It may hold until the next key or go there in a straight line. */
export interface Key<V> {
  time: number;
  value: V;
  way?: 'hold' | 'line';
}

/**
 * How a property changes in a movement: its keys as "second:value" ("0:0 0.4:34 2.8:0", pairs as "0:1,1 0.3:1.1,0.9"),
 * or how to make them for a movement of some length. A value followed by "=" holds until the next key, one followed
 * by "/" goes there in a straight line; all others flow.
 */
export type Course<V> = string | ((seconds: number) => readonly Key<V>[]);

export function keysOf<V>(course: Course<V>, seconds: number, read: (text: string) => V): readonly Key<V>[] {
  if (typeof course === 'function') return course(seconds);
  return course.split(' ').map((key) => {
    const [, time, value, way] = key.match(/^([\d.]+):(.*?)([=/]?)$/) ?? [];
    if (time === undefined) throw new Error(`"${key}" in "${course}" is no key`);
    return { time: Number(time), value: read(value!), way: way === '=' ? 'hold' : way === '/' ? 'line' : undefined };
  });
}

type Curve = 'stepped' | number[] | undefined;

const round = (value: number) => +value.toFixed(3);

/**
 * Lets numbers flow from key to key like a hand would draw them: they come to rest where they turn round
 * and pass the keys between without a stop. Returns for every key its way to the next one.
 */
export function flow(keys: readonly Key<number[]>[]): Curve[] {
  const slopes = keys[0]!.value.map((_, part) => slopesOf(keys.map(({ time, value }) => [time, value[part]!])));
  return keys.map(({ time, value, way }, index) => {
    const next = keys[index + 1];
    if (!next || way === 'line') return undefined;
    if (way === 'hold') return 'stepped';
    if (value.every((number, part) => number === next.value[part])) return undefined;
    const third = (next.time - time) / 3;
    return value.flatMap((number, part) =>
      [
        time + third,
        number + slopes[part]![index]! * third,
        next.time - third,
        next.value[part]! - slopes[part]![index + 1]! * third,
      ].map(round),
    );
  });
}

/** How fast a number changes at each key. A course that ends where it began goes on from its end to its start. */
function slopesOf(points: readonly [number, number][]): number[] {
  const last = points.length - 1;
  const steps = points.slice(1).map(([time, value], index) => {
    const [formerTime, former] = points[index]!;
    return { length: time - formerTime, slope: (value - former) / Math.max(1e-6, time - formerTime) };
  });
  const closed = last > 0 && points[0]![1] === points[last]![1];
  return points.map((_, index) => {
    const before = steps[index - 1] ?? (closed ? steps[last - 1] : undefined);
    const after = steps[index] ?? (closed ? steps[0] : undefined);
    if (!before || !after || before.slope * after.slope <= 0) return 0;
    const [first, second] = [2 * after.length + before.length, after.length + 2 * before.length];
    return (first + second) / (first / before.slope + second / after.slope);
  });
}
