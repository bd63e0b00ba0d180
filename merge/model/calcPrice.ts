/** Returns the rubies for skipping a wait. Up to 30 seconds are free. */
export const calcPrice = (milliseconds: number): number =>
  Math.max(0, Math.ceil(0.7 * (milliseconds / 60 / 1000 - 0.5)));
