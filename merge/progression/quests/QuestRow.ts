import type { Cell } from '../../model/Cell';
import type { GameEventType } from '../../model/gameEvents';
import type { UnitKind } from '../../model/UnitRecord';
import type { UnitFilter } from '../../model/unitFilters';

/** Goal and reward of a quest. */
export interface QuestRule {
  /** Type of the counted game event. */
  type: GameEventType;
  /** Filter of the counted units. Undefined for all. */
  unit?: UnitFilter;
  /** Number of events, or the range from which it is drawn. */
  goal?: number | readonly [number, number];
  prize?: { exp: number; coins: number };
  /** Smallest counted merge. */
  minUnits?: number;
  /** Counted tab of the units shop. */
  tab?: number;
  /** Starts without a dialogue and without a window. */
  silent?: boolean;
}

/** Icon of a quest: a unit, or a frame of a bundle. */
export type QuestIcon = UnitKind | { bundle: string; frame: string };

/** Parts of a quest that depend on the state of the game. */
export interface QuestDynamic {
  /** Returns false when the quest may neither start nor be restored. */
  filter?(): boolean;
  /** Returns true to start the quest at loading, for players whose discovery was made before the quest existed. */
  comesLate?(): boolean;
  /** Draws the unit of a repeated quest. Undefined when the player has no suitable one. */
  getUnit?(): UnitFilter | undefined;
  getTitle?(unit?: UnitFilter): string;
  getIcon?(unit?: UnitFilter): QuestIcon | undefined;
  /** Returns the units that sell or contain what the quest needs. One is shown while the player has none. */
  listSuppliers?(unit?: UnitFilter): readonly UnitFilter[];
  /** Returns a cell to centre the map on when the quest is announced. */
  attentionTo?(): Cell | undefined;
}

/** A line of a dialogue. `person` speaks, `person2` listens. */
export interface DialogueLine {
  text: string;
  person?: string;
  person2?: string;
}

export interface QuestRow {
  /** Unit whose discovery starts the quest. */
  trigger?: UnitKind;
  /** Id of the tutorial that follows the dialogue. */
  tutorial?: string;
  dynamic?: QuestDynamic;
  quest: QuestRule;
  dialogue?: readonly DialogueLine[];
}
