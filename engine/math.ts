/** Radians of one degree. */
export const DEGREE = Math.PI / 180;

/** Interpolates between two values. Returns exactly `to` for the fraction 1. */
export const between = (from: number, to: number, share: number): number =>
  share === 1 ? to : from + (to - from) * share;

/** Interpolates along a cubic Bezier curve. */
export function bezier(from: number, control1: number, control2: number, to: number, share: number): number {
  const rest = 1 - share;
  return (
    rest * rest * rest * from +
    3 * rest * rest * share * control1 +
    3 * rest * share * share * control2 +
    share * share * share * to
  );
}
