import type { Course, Written } from './keys';
import type { Pair } from './movement';

interface WaveOptions {
  /** Shares of a round by which it comes later than the others: what hangs on something follows it. */
  late?: number;
  /** Rounds in the movement. */
  rounds?: number;
  around?: number;
}

/** A soft swing to both sides without end. */
export function wave(reach: number, { late = 0, rounds = 1, around = 0 }: WaveOptions = {}): Course<number> {
  return (seconds) => points(rounds).map((share) => [share * seconds, around + reach * sine(share * rounds - late)]);
}

/** The same in two directions; a reach may be 0. */
export function drift(x: number, y: number, { late = 0, rounds = 1 }: WaveOptions = {}): Course<Pair> {
  return (seconds) =>
    points(rounds).map((share) => {
      const swing = sine(share * rounds - late);
      return [share * seconds, [x * swing, y * swing]];
    });
}

/** Breath: taller and narrower, then back. */
export function breathe(reach = 0.02, { late = 0, rounds = 1 }: WaveOptions = {}): Course<Pair> {
  return (seconds) =>
    points(rounds).map((share) => {
      const swing = sine(share * rounds - late);
      return [share * seconds, [1 - reach * 0.6 * swing, 1 + reach * swing]];
    });
}

/** Closes the eyes for a moment, at some seconds. */
export const blink =
  (...times: number[]): Course<string> =>
  () => [
    [0, 'open'],
    ...times.flatMap((time): Written<string>[] => [
      [time, 'closed'],
      [time + 0.12, 'open'],
    ]),
  ];

/** Turns round and round; negative: clockwise. */
export const spin =
  (rounds = 1): Course<number> =>
  (seconds) => [
    [0, 0, 'line'],
    [seconds, 360 * rounds],
  ];

const sine = (rounds: number) => +Math.sin(rounds * 2 * Math.PI).toFixed(4);
const points = (rounds: number) => Array.from({ length: rounds * 8 + 1 }, (_, step) => step / (rounds * 8));
