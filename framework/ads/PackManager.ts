/** Answers for a build without a shop: the starter packs aren't sold. */
export class PackManager {
  get(): { stage: number; used: number } {
    return { stage: 0, used: 0 };
  }

  isAvailable(): boolean {
    return false;
  }
}
