import { EventEmitter } from '../core/EventEmitter';
import type { Reward } from '../data/rewards/Reward';

/** Gift from the support team, with the fields of the reward window's options. */
export interface ChatPresents {
  reward: Reward;
  /** Called synchronously with the payment. */
  onTaken: () => void;
}

/** Stand-in for builds without a game server: there is no support chat. `ServerChat` is the real one. */
export class Chat extends EventEmitter {
  isAvailable(): boolean {
    return false;
  }

  hasUnread(): boolean {
    return false;
  }

  /** Never calls back. */
  load(_onLoaded?: () => void, _onError?: () => void): void {}
}
