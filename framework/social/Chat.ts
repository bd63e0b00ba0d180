import type { Reward } from '../data/rewards/Reward';

/** A present from the people of the support. */
export interface ChatPresents {
  reward: Reward;
  /** The player has it now. */
  callback: () => void;
}

/** Answers for a build without a support chat: nobody has written. */
export class Chat {
  hasUnread(): boolean {
    return false;
  }

  /** Nobody answers. */
  load(_onLoaded: () => void): void {}
}
