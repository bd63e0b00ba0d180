/** Answers for a game without the daily bonus: it never comes due. */
export class MiniGame {
  isAvailable(): boolean {
    return false;
  }
}
