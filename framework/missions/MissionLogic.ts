import type { Level } from '../levels/episodes/Level';
import type { Mission } from './Mission';

/** What comes with an event of the game, by its kind. */
export interface MissionEventData {
  level?: Level;
  amount?: number;
}

/**
 * What one kind of mission does differently. Each hook is asked only where it exists, so a logic holds no more than its
 * mission needs, and nobody else has to know that kind. Stored missions come back before there is an island.
 */
export interface MissionLogic {
  /** The mission has ended; also said again to one that has ended before. Undoes what the logic has switched on. */
  stop?(): void;
  /** The mission has got a result, or new details. The answer goes to whoever brought them. */
  onUpdate?(mission: Mission): unknown;
  /** The places of the competition have changed. */
  onChangeResults?(): void;

  // ——— What happens in the game ———

  /** True when the mission has taken it. */
  processEvent?(event: number, data: MissionEventData): boolean;
  /** Takes what a won level pays, instead of the mission's currency. */
  takeLevelReward?(amount: number): void;
  /** Whether more stars would still get the player further. */
  takesStars?(): boolean;

  /** Something can be taken: the icon says so. */
  needsAttention?(): boolean;

  // ——— The way to the end ———

  /** The player can take something that he hasn't been shown yet. */
  needDisplayWindow?(): boolean;
  /** The mini-game's prize may be paid. */
  isFinished?(): boolean;
  /** An ended mission goes without a word. */
  canRemoveSilently?(): boolean;
  /** False keeps an ended mission that has been shown. */
  canRemove?(): boolean;
  /** Offers once to go on after the end. */
  hasLastChance?(): boolean;
}

/** Made with its mission, which is new or was stored. */
export interface MissionLogicClass {
  new (mission: Mission, isNew: boolean): MissionLogic;
  /** Whether the kind can be offered now. */
  IsAvailable?(): boolean;
}
