/** Stand-in: there are no friends to choose from. */
export class FriendSorter {
  listInactiveFriends(): string[] {
    return [];
  }

  /** Keeps these friends from being asked again for a while. */
  markUsed(_ids: readonly string[]): void {}
}
