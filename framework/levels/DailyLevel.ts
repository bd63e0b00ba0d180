/** Answers for a game without a level of the day. */
export class DailyLevel {
  isActive(): boolean {
    return false;
  }

  /** The platform's page led straight to it. */
  isStartFromPortlet(): boolean {
    return false;
  }
}
