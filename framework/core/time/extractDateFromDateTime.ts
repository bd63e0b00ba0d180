/** The midnight that a day began with, by the player's clock. */
export function extractDateFromDateTime(milliseconds: number): number {
  return new Date(milliseconds).setHours(0, 0, 0, 0);
}
