import type { Reward } from '../../../data/rewards/Reward';
import { quarvel } from '../../../quarvel';

/** The options of the reward window that payments use. */
interface OpenedReward {
  reward: Reward;
  onTaken?(): void;
  callback?(): void;
}

/** The windows of a page. Rewards wait for the player; all other windows close at once. */
export class FakeWindows {
  rewards: OpenedReward[] = [];
  /** Wait windows, which keep the player from tapping. */
  private waits = 0;

  isActive(): boolean {
    return this.waits > 0 || this.rewards.length > 0;
  }

  /** Called when the server's copy replaces the game. */
  reset(): void {
    this.rewards = [];
  }

  open(name: string, options: OpenedReward): void {
    if (name === 'RewardWindow') this.rewards.push(options);
    else setTimeout(() => this.goOn());
  }

  addBlockWindow(): () => void {
    let isOver = false;
    this.waits++;
    return () => {
      if (!isOver) this.waits--;
      isOver = true;
    };
  }

  /** Closes the reward windows; `pay` grants what they show. */
  close(pay: (reward: Reward) => void): void {
    for (const { reward, onTaken, callback } of this.rewards.splice(0)) {
      onTaken?.();
      pay(reward);
      callback?.();
    }
    this.goOn();
  }

  /** Continues the flow that waits until no window is open. */
  private goOn(): void {
    if (this.rewards.length > 0) return;
    const { metha } = quarvel;
    const next = metha.onceNoWindowsListener;
    metha.onceNoWindowsListener = undefined;
    next?.();
  }
}
