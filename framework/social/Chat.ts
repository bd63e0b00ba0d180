import { EventEmitter } from '../core/EventEmitter';
import type { WaitingReward } from '../flow/waitingRewards';

/** Stand-in for builds without a game server: there is no support chat. `ServerChat` is the real one. */
export class Chat extends EventEmitter {
  isAvailable(): boolean {
    return false;
  }

  hasUnread(): boolean {
    return false;
  }

  /** Lists the gift that the player has accepted and not received. */
  listRewards(): WaitingReward[] {
    return [];
  }

  /** Never calls back. */
  load(_onLoaded?: () => void, _onError?: () => void): void {}
}
