/** Answers for a build without a shop: nothing can be paid for. */
export class Payments {
  /** Would hear when paying becomes possible. */
  readonly onAvailableListeners: Record<string, () => void> = {};

  isAvailable(): boolean {
    return false;
  }
}
