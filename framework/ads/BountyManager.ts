import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { FriendRequest } from '../levels/friends/FriendRequest';

/** A gift for asking some friends to play. */
export interface Bounty {
  /** Position in the table of prizes. */
  id: number;
  gift: { gold: number } | { lives: number } | { stars: number };
  friends: { id: string; avatar?: string }[];
}

/**
 * Stand-in: there are no friends to send bounties to. Stores only a new player's empty record. `SocialBountyManager`
 * replaces it in builds with friends.
 */
export class BountyManager {
  constructor() {
    if (!DataLoader.hasKey(DataLoaderTypes.BOUNTY)) DataLoader.save(DataLoaderTypes.BOUNTY, { when: -1, prizes: [] });
  }

  sendIfNeed(): void {}

  listPrizes(): readonly Bounty[] {
    return [];
  }

  /** Pays a prize. Returns false when it was paid before. */
  collect(_prize: Bounty): boolean {
    return false;
  }

  openWindow(_request: FriendRequest): void {}
}
