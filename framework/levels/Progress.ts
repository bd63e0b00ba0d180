import { noop } from '../core/noop';
import type { Friend } from '../social/FriendsCache';

/** The position of a friend who plays. */
export interface FriendProgress {
  id: string;
  /** Both counted from 0. */
  episode: number;
  level: number;
  /** Number of levels passed after the last episode. */
  progress?: number;
  /** When the position last changed. */
  updateTime?: number;
  /** When the player last sent help. */
  helpTime?: number;
}

export interface StuckFriend extends Friend {
  episode: number;
  level: number;
}

export interface Leader extends Friend {
  rating: number;
  league: number;
}

/** Stand-in: friends' progress is unknown. `SocialProgress` replaces it in builds with friends. */
export class Progress {
  /** Missing until the server has answered once. */
  data?: readonly FriendProgress[];
  /** Slot for the map, which shows friends on their levels. */
  onUpdated: () => void = noop;

  init(): void {}

  whenFriendListUpdated(): void {}

  listByEpisode(_episode: number): readonly FriendProgress[] {
    return [];
  }

  /** Returns the friends who play, the best first. */
  getLeaders(): Leader[] {
    return [];
  }

  /** Friends who have been on the same level for days. */
  getStuckFriends(): readonly StuckFriend[] {
    return [];
  }

  /** Sends these friends gold. */
  sendStuckFriendsHelp(_friends: readonly StuckFriend[], _done: () => void): void {}
}
