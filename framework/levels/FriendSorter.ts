import type { Friend } from '../social/FriendsCache';

/** Stand-in: there are no friends to choose from. `SocialFriendSorter` replaces it in builds with friends. */
export class FriendSorter {
  listActiveFriends(): Friend[] {
    return [];
  }

  listInactiveFriends(): Friend[] {
    return [];
  }

  /** Returns false for friends who were asked for something within the last day. */
  canUse(_id: string): boolean {
    return true;
  }

  /** Keeps these friends from being asked again for a while. */
  markUsed(_ids: readonly string[]): void {}
}
