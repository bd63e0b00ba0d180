import { type Curve, readCurve } from './curves';

/** How the numbers get from one key to the next: straight (undefined), at a bound, or along a curve. */
export type Way = undefined | 'stepped' | Curve;

/** Numbers that change over time, several at once: the keys of one property in one movement. */
export class Keys {
  constructor(
    readonly times: Float32Array,
    /** For every key, its numbers one after the other. */
    private readonly values: Float32Array,
    /** For every key and number, the way to the next key. */
    private readonly ways: readonly Way[],
    readonly size: number,
  ) {}

  get still(): boolean {
    const { values, size } = this;
    return this.ways.every((way) => typeof way !== 'object') && values.every((value, i) => value === values[i % size]);
  }

  /** The numbers at that time, written to `out`. */
  read(time: number, out: Float32Array): void {
    const { times, values, ways, size } = this;
    const key = keyAt(times, time);
    const from = Math.max(0, key) * size;
    const last = key < 0 || key === times.length - 1;
    const share = last ? 0 : (time - times[key]!) / (times[key + 1]! - times[key]!);
    for (let i = 0; i < size; i++) {
      const value = values[from + i]!;
      const way = ways[from + i];
      if (last || way === 'stepped') out[i] = value;
      else if (way) out[i] = readCurve(way, share);
      else out[i] = value + (values[from + size + i]! - value) * share;
    }
  }
}

/** The last key at or before a time; -1 before the first. */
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
