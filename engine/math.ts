/** Radians of one degree. */
export const DEGREE = Math.PI / 180;

/** Interpolates between two values. Returns exactly `to` for the fraction 1. */
export const between = (from: number, to: number, fraction: number): number =>
  fraction === 1 ? to : from + (to - from) * fraction;

/** Interpolates along a cubic Bezier curve. */
export function bezier(from: number, control1: number, control2: number, to: number, fraction: number): number {
  const rest = 1 - fraction;
  return (
    rest * rest * rest * from +
    3 * rest * rest * fraction * control1 +
    3 * rest * fraction * fraction * control2 +
    fraction * fraction * fraction * to
  );
}
