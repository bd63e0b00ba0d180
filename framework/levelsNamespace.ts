import type { MiniGameVisit } from '../merge/model/Game';
import type { FPS } from './data/FPS';
import type { User } from './data/User';
import type { Episodes } from './levels/episodes/Episodes';
import type { Level } from './levels/episodes/Level';
import type { FriendRequests } from './levels/FriendRequests';
import type { FriendSorter } from './levels/FriendSorter';
import type { GameBase, GameOptions } from './levels/game/GameBase';
import type { GameSyncer } from './levels/game/GameSyncer';
import type { Progress } from './levels/Progress';
import type { SceneProxy } from './ui/scene/SceneProxy';

/** What belongs to the played levels, of whatever game. */
export interface Levels {
  /** The player; the same object as `quarvel.user`. */
  user: User;
  /** The game that is being played. */
  currentGame?: GameBase;
  /** The record of that game, as the server keeps it. */
  gameSyncer: typeof GameSyncer;
  /** The small game within it: where it was entered, and what it brought. */
  currentMiniGame?: MiniGameVisit;
  /** Stand-in: friends' progress, always unknown. */
  progress: Progress;
  episodes: Episodes;
  /** Creates the scene in which a level is played. */
  createScene(level: Level, options: GameOptions): SceneProxy;
  /** Stand-in: chooses friends to ask for help, always none. */
  friendSorter: FriendSorter;
  /** Stand-in: requests from friends, always none. */
  friendRequests: FriendRequests;
  /** Begins again with the player as the server knows him: where a platform hosts the game, he is logged in anew. */
  reset(): void;
  /** Measures how smoothly the game runs. */
  fps: FPS;
}

export const levels = {} as Levels;
