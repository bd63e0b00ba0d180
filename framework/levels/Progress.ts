export interface StuckFriend {
  id: string;
  name: string;
  avatar?: string;
  episode: number;
  level: number;
}

/** Answers for a build without friends: nobody's progress is known but the player's. */
export class Progress {
  init(): void {}

  /** Those who haven't got any further for days. */
  getStuckFriends(): readonly StuckFriend[] {
    return [];
  }
}
