/** Returns the preceding midnight in the device's time zone. */
export function extractDateFromDateTime(milliseconds: number): number {
  return new Date(milliseconds).setHours(0, 0, 0, 0);
}
