import type { standIns } from '../../start/standIns';
import type { MenuBarItem } from '../hud/MenuBarItem';
import type { SideBarIcon } from '../hud/SideBarIcon';
import type { Level } from '../levels/episodes/Level';
import type { GameBase, GameOptions } from '../levels/game/GameBase';
import type { LateScene, SceneClass } from '../ui/scene/SceneProxy';
import type { Windows } from '../ui/window/Windows';
import type { Placement } from './placements/Placement';

/**
 * Everything that the framework needs of one type of game. The entry of its page passes it to `startGame`; the start
 * itself names no game, so players load no code of other types. Members stand in the order in which they are used.
 * `merge/views/mergeGame.ts` is the merge game's, `tests/stones/stonesGame.ts` that of a small game with levels.
 */
export interface GameModule {
  /** The main scene: the island, or the map of the levels. */
  mainScene: SceneClass;
  /** The scene of a level; its constructor gets the game and the level. Missing where the main scene plays the only one. */
  levelScene?: SceneClass | LateScene;
  /** Creates the game of a level whose content is loaded. */
  createGame?(level: Level, options: GameOptions): GameBase;
  /** Replaces services that the merge game has only as stand-ins. */
  services?: Partial<typeof standIns>;
  /** Sets the game's styles. Called before anything is drawn. */
  dress(): void;
  /** Adds the game's missions. Called before any service is created. */
  addMissions?(): void;
  registerWindows?(windows: Windows): void;
  /** Windows of builds with payments or ads. */
  registerStoreWindows?(windows: Windows): void;
  /** Creates the game's own services. The player record exists already. */
  createServices?(): void;
  createSideBarIcons?(): SideBarIcon[];
  createMenuBarItems?(): MenuBarItem[];
  createPlacements?(): Placement[];
  /** True when the player starts with the first tutorial, which only needs the images of the bundle "first". */
  isFirstLesson?(): boolean;
}
