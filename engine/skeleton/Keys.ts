import { type Curve, readCurve } from './curves';

/** Interpolation between two keys: linear (undefined), stepped, or a curve. */
export type Way = undefined | 'stepped' | Curve;

/** Keyframes of one property with one or several numbers. */
export class Keys {
  constructor(
    readonly times: Float32Array,
    /** All numbers of the first key, then of the second, and so on. */
    private readonly values: Float32Array,
    /** The interpolation after each key, for each number. */
    private readonly ways: readonly Way[],
    readonly size: number,
  ) {}

  get still(): boolean {
    const { values, size } = this;
    return this.ways.every((way) => typeof way !== 'object') && values.every((value, i) => value === values[i % size]);
  }

  /** Writes the numbers at the given time to `out`. */
  read(time: number, out: Float32Array): void {
    const { times, values, ways, size } = this;
    const key = keyAt(times, time);
    const from = Math.max(0, key) * size;
    const last = key < 0 || key === times.length - 1;
    const fraction = last ? 0 : (time - times[key]!) / (times[key + 1]! - times[key]!);
    for (let i = 0; i < size; i++) {
      const value = values[from + i]!;
      const way = ways[from + i];
      if (last || way === 'stepped') out[i] = value;
      else if (way) out[i] = readCurve(way, fraction);
      else out[i] = value + (values[from + size + i]! - value) * fraction;
    }
  }
}

/** Returns the index of the last key at or before a time; -1 before the first. */
export function keyAt(times: Float32Array, time: number): number {
  let low = 0;
  let high = times.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (times[middle]! <= time) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}
