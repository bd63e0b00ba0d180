import { noop } from '../core/noop';
import { Random } from '../core/Random';
import { quarvel } from '../quarvel';

interface Test {
  name: string;
  groups: string[];
}

/** The player's group in the running A/B test. At present none is running. */
export class ABTest {
  static ACTIVE_TEST?: Test;
  /** Decides whether a player without a valid group takes part. */
  static wantAssignGroup: () => boolean = () => true;
  /** Called when the group has changed, before the player is saved. */
  static afterGroupChosen: (group: string | undefined) => void = noop;

  group?: string;

  constructor(stored: string | undefined) {
    this.setGroup(stored);
  }

  isRunning(name: string): boolean {
    return ABTest.ACTIVE_TEST?.name === name;
  }

  setGroup(group: string | undefined): void {
    const groups = ABTest.ACTIVE_TEST?.groups ?? [];
    if (groups.includes(group ?? '')) this.group = group;
    else this.group = ABTest.wantAssignGroup() ? Random.mathChoose(groups) : undefined;
    const { user } = quarvel;
    if (user.abtest === this.group) return;
    user.abtest = this.group;
    ABTest.afterGroupChosen(this.group);
    user.save();
  }

  purchaseEvent(amount: number): void {
    if (this.group) quarvel.eventLogger.logEvent(`abtest_${this.group}`, { amount });
  }
}
