/** Rubies for finishing a wait of so many milliseconds at once. The last half minute is free. */
export const calcPrice = (milliseconds: number): number =>
  Math.max(0, Math.ceil(0.7 * (milliseconds / 60 / 1000 - 0.5)));
