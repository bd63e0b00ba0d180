import { noop } from '../core/noop';
import type { FriendRequest } from './friends/FriendRequest';

/** Stand-in: the inbox of friends' requests is empty. `SocialFriendRequests` replaces it in builds with friends. */
export class FriendRequests {
  /** The open requests, the oldest first. */
  notProcessed: readonly FriendRequest[] = [];
  /** Slot for the button that opens the inbox: requests have arrived, left or been seen. */
  onChangeListener: () => void = noop;

  idInNotProcessed(id: string | number): boolean {
    return this.notProcessed.some((request) => request.id === id);
  }

  existNotProcessed(): boolean {
    return this.notProcessed.length > 0;
  }

  existRequestTypes(types: readonly number[]): boolean {
    return this.notProcessed.some(({ type }) => types.includes(type));
  }

  /** True when a request has arrived since the player last opened the inbox. */
  hasUnseen(): boolean {
    return false;
  }

  /** Called when the player opens the inbox. */
  markSeen(): void {}

  add(..._requests: FriendRequest[]): void {}

  /** Removes a request from the inbox and from the server. */
  processById(_id: string | number): void {}

  /** Creates a request in a friend's inbox. */
  sendServerRequest(_to: string | number, _type: number): void {}

  deleteFakeRequests(): void {}

  /** Loads the requests from the server now. */
  reload(): void {}
}
