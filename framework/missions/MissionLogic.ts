import type { Reward } from '../data/rewards/Reward';
import type { Level } from '../levels/episodes/Level';
import type { Outcome } from '../levels/game/GameBase';
import type { Mission } from './Mission';

/** Data of a dispatched event; the fields depend on the event. */
export interface MissionEventData {
  level?: Level;
  amount?: number;
}

/**
 * Type-specific rules of a mission. All hooks are optional. Stored missions are loaded before the game's scene exists,
 * so a constructor must not rely on it.
 */
export interface MissionLogic {
  /** Called when the mission has ended, possibly several times. Undoes what the logic has switched on. */
  stop?(): void;
  /** Called after each `Mission.update`, which returns the result. */
  onUpdate?(mission: Mission): unknown;
  /** Called when an opponent's amount has changed. */
  onChangeResults?(): void;

  // ——— Game events ———

  /** Returns true when the mission has used the event. */
  processEvent?(event: number, data: MissionEventData): boolean;
  /** Takes the amount of a won level. Without this hook the amount is added to the mission's currency. */
  takeLevelReward?(amount: number): void;
  /** Completes the stages up to this one, as a reward. */
  reachStage?(stage: number): void;
  /** Returns true while more stars are useful. */
  takesStars?(): boolean;

  /** Returns true to mark the icon, because something can be taken. */
  needsAttention?(): boolean;
  /** Returns the icon's animation, when it depends on the mission. */
  getSideBarJson?(): string;

  // ——— After a level ———

  /** Called when a level has ended, before anything is shown. */
  onLevelOutcome?(level: Level, outcome: Outcome): void;

  /** Returns true to stay where the player is instead of offering the next level. */
  skipNext?(): boolean;
  /** Returns true to open the mission's view instead of the main scene when a level is left. */
  hasIntent?(): boolean;
  /** Returns true when the mission will open its view after this level. */
  willUseIntent?(level: Level): boolean;

  // ——— End of the mission ———

  /** Returns true when something that was begun in the mission can still change its result after the end. */
  isWaiting?(): boolean;
  /** Returns true when there is a new reward that the window hasn't shown. */
  needDisplayWindow?(): boolean;
  /** Returns true when the prize of a mission without opponents has been won. */
  isFinished?(): boolean;
  /** Returns a prize that the logic itself owes, in place of the entry's. `onRewarded` is called when it is paid. */
  getPrize?(): Reward | undefined;
  onRewarded?(): void;
  /** Returns a text that explains the prize in its window. */
  getPrizeText?(): string | undefined;
  /** Returns true when the remaining currency suffices to finish the mini-game. */
  isMinigameReadyToFinish?(): boolean;
  /** Returns true when the ended mission can be removed without showing a result. */
  canRemoveSilently?(): boolean;
  /** Returns false to keep an ended mission whose result has been shown. */
  canRemove?(): boolean;
  /** Returns true to offer the last-chance window after the end. */
  hasLastChance?(): boolean;
}

/** The logic is created with its mission; `isNew` is false for a stored one. */
export interface MissionLogicClass {
  new (mission: Mission, isNew: boolean): MissionLogic;
  /** Returns false while the type can't be offered. */
  IsAvailable?(): boolean;
}
