import type { Node } from '../../../engine';
import type { DialogueStage } from '../../flow/dialogues/Dialogue';
import type { MainObject } from '../../flow/Metha';
import type { Building, BuildingView, LevelLabel, WorldMap } from '../map/views/WorldMap';

/** Runs the game's own hints and flows on the map of buildings. Created for each scene. */
export interface MapController {
  displayIntro(done: () => void): void;
  /** Icon of a home's tasks, with its position. */
  readonly tasksIcon?: Node;
  /** Returns the animation of a new task, which the scene shows in its upper right corner. */
  createNewTask?(task: unknown): Node;
  /** Called when the scene is left. */
  clear(): void;
}

/** A game of buildings around the levels, such as a farm or a home: the main object of its project. */
export interface BuildingGame extends MainObject {
  /** Dialogues by name; "Final" ends the story. `bundles` contain the characters. */
  readonly dialogues: Record<string, { stages: readonly DialogueStage[]; bundles?: readonly string[] }>;
  /** Name of the window before a building's level; the usual start window by default. */
  readonly startWindow?: string;
  /** True when the player can finish or pay for something on the map. The icon that opens the map then has a mark. */
  needsAttention?(): boolean;
  /** Stars for levels, which pay for buildings. A counter shows them. */
  readonly stars?: number;
  onChangeStars?: () => void;
  /** Name of the window that explains the stars. */
  readonly rulesWindow?: string;
  createBuildingView(building: Building): BuildingView;
  createMapController(map: WorldMap): MapController;
  /** Returns a new level for a building's task. Without it, buildings have the player's next level. */
  chooseNextLevel?(building: Building): LevelLabel;
  /** Stores the game after a building got its level. */
  save?(): void;
}
