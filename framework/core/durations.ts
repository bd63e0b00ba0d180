/** An hour in milliseconds. */
export const ONE_HOUR = 3_600_000;
/** A day in milliseconds. */
export const ONE_DAY = 24 * ONE_HOUR;
