/** Stand-in: the inbox of friends' requests is always empty. */
export class FriendRequests {
  existNotProcessed(): boolean {
    return false;
  }

  deleteFakeRequests(): void {}
}
