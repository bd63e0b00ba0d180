export interface StuckFriend {
  id: string;
  name: string;
  avatar?: string;
  episode: number;
  level: number;
}

/** Stand-in: friends' progress is unknown. */
export class Progress {
  init(): void {}

  /** Friends who have been on the same level for days. */
  getStuckFriends(): readonly StuckFriend[] {
    return [];
  }
}
