/** Stand-in: the level of the day is never active. */
export class DailyLevel {
  isActive(): boolean {
    return false;
  }

  /** True when the portal's link opened the daily level directly. */
  isStartFromPortlet(): boolean {
    return false;
  }
}
