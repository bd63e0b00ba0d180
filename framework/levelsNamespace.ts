import type { FPS } from './data/FPS';
import type { User } from './data/User';
import type { GameHints } from './levels/boosters/GameHints';
import type { Episodes } from './levels/episodes/Episodes';
import type { Level } from './levels/episodes/Level';
import type { FriendRequests } from './levels/FriendRequests';
import type { FriendSorter } from './levels/FriendSorter';
import type { GameBase, GameOptions } from './levels/game/GameBase';
import type { GameSyncer } from './levels/game/GameSyncer';
import type { Progress } from './levels/Progress';
import type { Tutorial } from './levels/Tutorial';
import type { LateScene, SceneClass, SceneProxy } from './ui/scene/SceneProxy';

/** Services and state of the played levels, for all types of games. */
export interface Levels {
  /** The player; the same object as `quarvel.user`. */
  user: User;
  currentGame?: GameBase;
  /** Sync task of the running game's record. */
  gameSyncer: typeof GameSyncer;
  /** Friends' positions. A stand-in in builds without friends, like `friendSorter` and `friendRequests`. */
  progress: Progress;
  episodes: Episodes;
  /** The tutorial of the first level; only in games that have one. */
  tutorial?: Tutorial;
  /** Counts the hints used on the current level; only in word games. */
  gameHints?: GameHints;
  /** The scene in which levels are played. */
  gameScene: SceneClass | LateScene;
  /** Creates the game of a level and its scene. */
  createScene(level: Level, options: GameOptions): SceneProxy;
  /** Chooses friends to ask for help. */
  friendSorter: FriendSorter;
  /** Requests and presents from friends. */
  friendRequests: FriendRequests;
  /** Restarts the session after the server's progress was applied; on a platform, the player is logged in again. */
  reset(): void;
  /** Measures the frame rate. */
  fps: FPS;
}

export const levels = {} as Levels;
