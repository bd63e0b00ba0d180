import { Random } from '../core/Random';
import { quarvel } from '../quarvel';

interface Test {
  name: string;
  groups: string[];
}

/** The player's group in the running A/B test. At present none is running. */
export class ABTest {
  static ACTIVE_TEST?: Test;

  group?: string;

  constructor(stored: string | undefined) {
    this.setGroup(stored);
  }

  isRunning(name: string): boolean {
    return ABTest.ACTIVE_TEST?.name === name;
  }

  setGroup(group: string | undefined): void {
    const groups = ABTest.ACTIVE_TEST?.groups ?? [];
    this.group = groups.includes(group ?? '') ? group : Random.mathChoose(groups);
    const { user } = quarvel;
    if (user.abtest === this.group) return;
    user.abtest = this.group;
    user.save();
  }

  purchaseEvent(amount: number): void {
    if (this.group) quarvel.eventLogger.logEvent(`abtest_${this.group}`, { amount });
  }
}
