/** One number or a pair at a time, in seconds. `slope` is its change per second there; absent: found from its neighbours. */
export interface Key<V> {
  time: number;
  value: V;
  slope?: V;
}

/** Keys as they are written down: the time, then the value. A "step" holds it until the next key. */
export type Written<V> = readonly [time: number, value: V, way?: 'step' | 'line'];

/** The keys of a property, or how to make them for a movement of some length. */
export type Course<V> = readonly Written<V>[] | ((seconds: number) => readonly Written<V>[]);

type Curve = 'stepped' | number[] | undefined;

const round = (value: number) => +value.toFixed(3);

/**
 * Lets numbers flow from key to key like a hand would draw them: they come to rest where they turn round
 * and pass the keys between without a stop. Returns for every key its way to the next one.
 */
export function flow(keys: readonly Written<number[]>[]): Curve[] {
  const size = keys[0]![1].length;
  const slopes = Array.from({ length: size }, (_, part) => slopesOf(keys.map(([time, value]) => [time, value[part]!])));
  return keys.map(([time, value, way], index) => {
    const next = keys[index + 1];
    if (!next || way === 'line') return undefined;
    if (way === 'step') return 'stepped';
    if (value.every((number, part) => number === next[1][part])) return undefined;
    const third = (next[0] - time) / 3;
    return value.flatMap((number, part) =>
      [
        time + third,
        number + slopes[part]![index]! * third,
        next[0] - third,
        next[1][part]! - slopes[part]![index + 1]! * third,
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
