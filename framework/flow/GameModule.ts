import type { MenuBarItem } from '../hud/MenuBarItem';
import type { SideBarIcon } from '../hud/SideBarIcon';
import type { SceneClass } from '../ui/scene/SceneProxy';
import type { Windows } from '../ui/window/Windows';
import type { Placement } from './placements/Placement';

/**
 * What one type of game brings along. The entry of its page hands it to the start, which names no game itself, so a
 * player loads nothing of other types. The steps stand in the order in which they are taken.
 */
export interface GameModule {
  /** The scene that the game is about. */
  mainScene: SceneClass;
  /** Gives the framework this game's look, before anything is drawn. */
  dress(): void;
  /** Its kinds of missions, before any service is made. */
  addMissions?(): void;
  registerWindows?(windows: Windows): void;
  /** The services that no other type of game has. The player and what he owns are there. */
  createServices?(): void;
  createSideBarIcons?(): SideBarIcon[];
  createMenuBarItems?(): MenuBarItem[];
  createPlacements?(): Placement[];
  /** Whether the player begins with the lesson that the pictures of the bundle "first" are enough for. */
  isFirstLesson?(): boolean;
}
