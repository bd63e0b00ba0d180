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

/** Keys where it turns round, and where the movement begins and ends: the rest flows. */
function swing<V>(valueAt: (share: number) => V, { late = 0, rounds = 1 }: WaveOptions): Course<V> {
  const turns = Array.from({ length: 2 * rounds + 2 }, (_, half) => half / 2 - 0.25 + (((late % 0.5) + 0.5) % 0.5));
  const places = [0, ...turns.filter((place) => place > 0.02 && place < rounds - 0.02), rounds];
  return (seconds) =>
    places.map((place) => ({
      time: (place / rounds) * seconds,
      value: valueAt(+Math.sin((place - late) * 2 * Math.PI).toFixed(3)),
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
