/** Stand-in: starter packs are never available. */
export class PackManager {
  get(): { stage: number; used: number } {
    return { stage: 0, used: 0 };
  }

  isAvailable(): boolean {
    return false;
  }
}
