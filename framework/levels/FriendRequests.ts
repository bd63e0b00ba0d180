import { noop } from '../core/noop';
import type { FriendRequest } from './friends/FriendRequest';

/** Stand-in: the inbox of friends' requests is always empty. `SocialFriendRequests` replaces it in builds with friends. */
export class FriendRequests {
  /** The open requests, the oldest first. */
  notProcessed: readonly FriendRequest[] = [];
  /** Slots for the toolbar: new requests have arrived, or the list has changed. */
  onNewListener: () => void = noop;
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

  /** Returns the id of the newest request. */
  lastNotProcessedId(): string | number | undefined {
    return this.notProcessed.at(-1)?.id;
  }

  /** Adds new requests. */
  add(..._requests: FriendRequest[]): void {}

  /** Removes a request from the inbox and from the server. */
  processById(_id: string | number): void {}

  /** Creates a request in a friend's inbox. */
  sendServerRequest(_to: string | number, _type: number): void {}

  deleteFakeRequests(): void {}
}
