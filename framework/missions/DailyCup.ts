/** Answers for a game without cups. */
export class DailyCup {
  static readonly TYPE_DAILY = 'daily';
  static readonly TYPE_WEEKLY = 'weekly';

  constructor(readonly type: string) {}

  isActive(): boolean {
    return false;
  }
}
