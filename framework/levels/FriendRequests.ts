/** Answers for a build without friends: no request ever comes. */
export class FriendRequests {
  existNotProcessed(): boolean {
    return false;
  }

  deleteFakeRequests(): void {}
}
