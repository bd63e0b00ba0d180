/** Stands in for the daily and weekly cup in games without them. */
export class DailyCup {
  static readonly TYPE_DAILY = 0;
  static readonly TYPE_WEEKLY = 1;

  constructor(readonly type: number) {}

  isActive(): boolean {
    return false;
  }
}
