/** Answers for a build without friends: there is nobody to put in order. */
export class FriendSorter {
  listInactiveFriends(): string[] {
    return [];
  }

  /** These friends were asked for something and are left in peace for a while. */
  markUsed(_ids: readonly string[]): void {}
}
