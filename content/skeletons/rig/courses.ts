import type { Course } from './keys';

export type Pair = readonly [x: number, y: number];

interface WaveOptions {
  /** Delay as a fraction of a round: a part that hangs on another one follows it later. */
  late?: number;
  /** Number of rounds in the movement. */
  rounds?: number;
  around?: number;
}

/** Swings to both sides, endlessly. */
export const wave = (reach: number, { around = 0, ...options }: WaveOptions = {}): Course<number> =>
  swing((fraction) => around + reach * fraction, options);

/** Like `wave`, in two directions. */
export const drift = (x: number, y: number, options: WaveOptions = {}): Course<Pair> =>
  swing((fraction) => [x * fraction, y * fraction], options);

/** Breathing: becomes taller and narrower, and back. */
export const breathe = (reach = 0.02, options: WaveOptions = {}): Course<Pair> =>
  swing((fraction) => [1 - reach * 0.6 * fraction, 1 + reach * fraction], options);

/**
 * Returns keys at the turning points and at both ends of the movement; the values between them are interpolated
 * smoothly.
 */
function swing<V>(valueAt: (fraction: number) => V, { late = 0, rounds = 1 }: WaveOptions): Course<V> {
  const turns = Array.from({ length: 2 * rounds + 2 }, (_, half) => half / 2 - 0.25 + (((late % 0.5) + 0.5) % 0.5));
  const places = [0, ...turns.filter((place) => place > 0.02 && place < rounds - 0.02), rounds];
  return (seconds) =>
    places.map((place) => ({
      time: (place / rounds) * seconds,
      value: valueAt(+Math.sin((place - late) * 2 * Math.PI).toFixed(3)),
    }));
}

/** Closes the eyes for a moment at these seconds. */
export const blink = (...times: number[]): string =>
  ['0:open', ...times.map((time) => `${time}:closed ${+(time + 0.12).toFixed(2)}:open`)].join(' ');

/** Rotates endlessly; clockwise if negative. */
export const spin =
  (rounds = 1): Course<number> =>
  (seconds) => [
    { time: 0, value: 0, way: 'line' },
    { time: seconds, value: 360 * rounds },
  ];
