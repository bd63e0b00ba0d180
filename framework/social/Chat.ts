import { EventEmitter } from '../core/EventEmitter';
import type { WaitingReward } from '../flow/waitingRewards';

export interface ChatEvents {
  messagesUpdated: [];
  /** The server has the messages that were shown until its response. */
  removeTemporaryMessages: [];
  /** The text wasn't sent, and returns to the input field. */
  returnMessageBack: [text: string];
  unreadChanged: [];
}

/** Stand-in for builds without a game server: there is no support chat. `ServerChat` is the real one. */
export class Chat extends EventEmitter<ChatEvents> {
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
