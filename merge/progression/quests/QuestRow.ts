import type { Cell } from '../../model/Cell';
import type { GameEventType } from '../../model/gameEvents';
import type { UnitKind } from '../../model/UnitRecord';
import type { UnitFilter } from '../../model/unitFilters';

/** What a quest asks for and what it pays. */
export interface QuestRule {
  /** The game event that counts. */
  type: GameEventType;
  /** The units that count; all of them, when there is none. */
  unit?: UnitFilter;
  /** How often, or between which numbers that is drawn. */
  goal?: number | readonly [number, number];
  prize?: { exp: number; coins: number };
  /** The fewest units of a merge that counts. */
  minUnits?: number;
  /** The tab of the units shop that counts. */
  tab?: number;
  /** Begins without a story and without a window. */
  silent?: boolean;
}

/** What stands for a quest in pictures: a unit, or a frame of a bundle. */
export type QuestIcon = UnitKind | { bundle: string; frame: string };

/** What depends on the state of the game. */
export interface QuestDynamic {
  /** Whether the quest may start, or go on after loading. */
  filter?(): boolean;
  /** Whether those get the quest too who made its discovery while it had to wait for a part of the game. */
  comesLate?(): boolean;
  /** Draws the unit of a repeated quest; nothing when the player has none that fits. */
  getUnit?(): UnitFilter | undefined;
  getTitle?(unit?: UnitFilter): string;
  getIcon?(unit?: UnitFilter): QuestIcon | undefined;
  /** A place that the player should see when the quest begins. */
  attentionTo?(): Cell | undefined;
}

/** A line of a story: who says it, and who listens. */
export interface DialogueLine {
  text: string;
  person?: string;
  person2?: string;
}

export interface QuestRow {
  /** The discovery that starts the quest. */
  trigger?: UnitKind;
  /** The lesson after the story. */
  tutorial?: string;
  dynamic?: QuestDynamic;
  quest: QuestRule;
  dialogue?: readonly DialogueLine[];
}
