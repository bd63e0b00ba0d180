import type { Level } from './Level';

/** The result of a friend, or the player's own, on a level. */
export interface LevelResult {
  id: string;
  score: number;
  name?: string;
  avatar?: string;
  /** True for the player's own result. */
  player?: boolean;
}

/** Friends' scores on the levels of an episode. */
export interface FriendsResults {
  listFriendResults(level: Level): readonly LevelResult[];
  /** Returns the four best results, the player's among them. */
  listTop4(level: Level, withoutBots?: boolean): readonly LevelResult[];
}
