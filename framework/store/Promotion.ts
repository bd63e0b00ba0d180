/** Answers for a build that advertises no other games. */
export class Promotion {
  isAvailable(): boolean {
    return false;
  }
}
