import { bezier } from '../math';

/** Values between two keys at equal time steps, calculated in advance. */
export type Curve = Float32Array;

/** Linear steps per curve; the error isn't visible. */
const STEPS = 16;

export function readCurve(curve: Curve, fraction: number): number {
  const place = fraction * STEPS;
  const step = Math.min(STEPS - 1, Math.floor(place));
  return curve[step]! + (curve[step + 1]! - curve[step]!) * (place - step);
}

/** Samples a Bezier curve given by (time, value) points. The outer ones are the keys. */
export function bezierCurve(points: readonly [number, number, number, number, number, number, number, number]): Curve {
  const [startTime, startValue, time1, value1, time2, value2, endTime, endValue] = points;
  return Float32Array.from({ length: STEPS + 1 }, (_, step) => {
    if (step === STEPS) return endValue;
    const time = startTime + ((endTime - startTime) * step) / STEPS;
    let low = 0;
    let high = 1;
    for (let i = 0; i < 20; i++) {
      const middle = (low + high) / 2;
      if (bezier(startTime, time1, time2, endTime, middle) < time) low = middle;
      else high = middle;
    }
    return bezier(startValue, value1, value2, endValue, low);
  });
}

/** Samples a curve that has given speeds at its keys, in units per second. */
export function speedCurve(start: number, startSpeed: number, end: number, endSpeed: number, seconds: number): Curve {
  const first = start + (startSpeed * seconds) / 3;
  const second = end - (endSpeed * seconds) / 3;
  return Float32Array.from({ length: STEPS + 1 }, (_, step) => bezier(start, first, second, end, step / STEPS));
}

/**
 * Calculates a natural speed at each key: zero where the value changes its direction, and continuous elsewhere. If the
 * first and last values are equal, the animation loops smoothly.
 */
export function speedsOf(times: ArrayLike<number>, values: readonly number[]): number[] {
  const last = values.length - 1;
  const ways = values.slice(1).map((value, index) => {
    const seconds = Math.max(1e-6, times[index + 1]! - times[index]!);
    return { seconds, speed: (value - values[index]!) / seconds };
  });
  const closed = last > 0 && values[0] === values[last];
  return values.map((_, index) => {
    const before = ways[index - 1] ?? (closed ? ways[last - 1] : undefined);
    const after = ways[index] ?? (closed ? ways[0] : undefined);
    if (!before || !after || before.speed * after.speed <= 0) return 0;
    const first = 2 * after.seconds + before.seconds;
    const second = after.seconds + 2 * before.seconds;
    return (first + second) / (first / before.speed + second / after.speed);
  });
}
