import type { standIns } from '../../start/standIns';
import type { MenuBarItem } from '../hud/MenuBarItem';
import type { SideBarIcon } from '../hud/SideBarIcon';
import type { Level } from '../levels/episodes/Level';
import type { GameOptions } from '../levels/game/GameBase';
import type { SceneClass, SceneProxy } from '../ui/scene/SceneProxy';
import type { Windows } from '../ui/window/Windows';
import type { Placement } from './placements/Placement';

/**
 * Everything that the framework needs of one type of game. The entry of its page passes it to `startGame`; the start
 * itself names no game, so players load no code of other types. Members stand in the order in which they are used.
 * `merge/views/mergeGame.ts` is the merge game's, `tests/stones/stonesGame.ts` that of a small game with levels.
 */
export interface GameModule {
  /** The scene around which the game turns: the island, or the map of the levels. */
  mainScene: SceneClass;
  /** Creates the game of a level and its scene. Missing where the main scene plays its only level. */
  createLevelScene?(level: Level, options: GameOptions): SceneProxy;
  /** Replaces services that the merge game has only as stand-ins. */
  services?: Partial<typeof standIns>;
  /** Gives the framework this game's look, before anything is drawn. */
  dress(): void;
  /** Its kinds of missions, before any service is made. */
  addMissions?(): void;
  registerWindows?(windows: Windows): void;
  /** Windows of builds with payments or ads. */
  registerStoreWindows?(windows: Windows): void;
  /** The services that no other type of game has. The player and what he owns are there. */
  createServices?(): void;
  createSideBarIcons?(): SideBarIcon[];
  createMenuBarItems?(): MenuBarItem[];
  createPlacements?(): Placement[];
  /** Whether the player begins with the lesson that the pictures of the bundle "first" are enough for. */
  isFirstLesson?(): boolean;
}
