/** In radians. */
export const DEGREE = Math.PI / 180;

/** The value between two others; exactly the second at the end of the way. */
export const between = (from: number, to: number, share: number): number =>
  share === 1 ? to : from + (to - from) * share;

/** The same on a curve that two more values pull to their side. */
export function bezier(from: number, control1: number, control2: number, to: number, share: number): number {
  const rest = 1 - share;
  return (
    rest * rest * rest * from +
    3 * rest * rest * share * control1 +
    3 * rest * share * share * control2 +
    share * share * share * to
  );
}
