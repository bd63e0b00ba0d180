import type { Reward } from '../data/rewards/Reward';

/** Gift from the support team. */
export interface ChatPresents {
  reward: Reward;
  /** Called when the player has received the gift. */
  callback: () => void;
}

/** Stand-in: there is no support chat, and never an unread message. */
export class Chat {
  hasUnread(): boolean {
    return false;
  }

  /** Never calls back. */
  load(_onLoaded: () => void): void {}
}
