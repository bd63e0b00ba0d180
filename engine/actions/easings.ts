/** Converts the fraction of the elapsed time to the fraction of the way. */
export type Easing = (fraction: number) => number;

const overshoot = 1.70158;

export const backIn: Easing = (t) => t * t * ((overshoot + 1) * t - overshoot);
export const backOut: Easing = (t) => (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot) + 1;
export const backInOut: Easing = (t) => {
  const reach = overshoot * 1.525;
  const u = t * 2;
  if (u < 1) return (u * u * ((reach + 1) * u - reach)) / 2;
  return ((u - 2) * (u - 2) * ((reach + 1) * (u - 2) + reach)) / 2 + 1;
};
export const cubicOut: Easing = (t) => (t - 1) ** 3 + 1;
export const quinticOut: Easing = (t) => (t - 1) ** 5 + 1;

/** Starts slowly; the higher the rate, the slower. */
export const easeIn =
  (rate: number): Easing =>
  (t) =>
    t ** rate;
/** Ends slowly; the higher the rate, the slower. */
export const easeOut =
  (rate: number): Easing =>
  (t) =>
    t ** (1 / rate);
/** Starts and ends slowly; the higher the rate, the slower. */
export const easeInOut =
  (rate: number): Easing =>
  (t) =>
    t < 0.5 ? (t * 2) ** rate / 2 : 1 - (2 - t * 2) ** rate / 2;
