/**
 * Returns the present in the clock of `Touch.time`, in milliseconds. Compare it with the time of a touch, because a
 * busy device passes on a touch long after the finger came down.
 */
export const readTouchClock = (): number => new Event('now').timeStamp;
