import type { Course } from './keys';

export type Pair = readonly [x: number, y: number];

interface WaveOptions {
  /** Shares of a round by which it comes later than the others: what hangs on something follows it. */
  late?: number;
  /** Rounds in the movement. */
  rounds?: number;
  around?: number;
}

/** A soft swing to both sides without end. */
export const wave = (reach: number, { around = 0, ...options }: WaveOptions = {}): Course<number> =>
  swing((share) => around + reach * share, options);

/** The same in two directions. */
export const drift = (x: number, y: number, options: WaveOptions = {}): Course<Pair> =>
  swing((share) => [x * share, y * share], options);

/** Breath: taller and narrower, then back. */
export const breathe = (reach = 0.02, options: WaveOptions = {}): Course<Pair> =>
  swing((share) => [1 - reach * 0.6 * share, 1 + reach * share], options);

function swing<V>(valueAt: (share: number) => V, { late = 0, rounds = 1 }: WaveOptions): Course<V> {
  const steps = rounds * 8;
  return (seconds) =>
    Array.from({ length: steps + 1 }, (_, step) => ({
      time: (step / steps) * seconds,
      value: valueAt(+Math.sin((step / 8 - late) * 2 * Math.PI).toFixed(4)),
    }));
}

/** Closes the eyes for a moment, at some seconds. */
export const blink = (...times: number[]): string =>
  ['0:open', ...times.map((time) => `${time}:closed ${+(time + 0.12).toFixed(2)}:open`)].join(' ');

/** Turns round and round; negative: clockwise. */
export const spin =
  (rounds = 1): Course<number> =>
  (seconds) => [
    { time: 0, value: 0, way: 'line' },
    { time: seconds, value: 360 * rounds },
  ];
