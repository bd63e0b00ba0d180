import type { Synced } from '../data/sync/syncTasks';

/** Collects stars from rewards and opens when it is full. Only some match-3 games have it. */
export interface StarChest extends Synced<{ stars: number }> {
  readonly GOAL_AMOUNT: number;
  readonly stars: number;
  /** True while the chest can't be opened. The main scene opens `StarChestWindow` until the window locks the chest. */
  readonly locked: boolean;
  addStars(amount: number): void;
}

/** Heroes that the player collects and upgrades. Only some match-3 games have them. */
export interface Heroes extends Synced<unknown> {
  isAvailable(options?: { future: boolean }): boolean;
  /** Displayed number of the level that unlocks the heroes. */
  getUnlockLevel(): number;
  canUpgrade(): boolean;
  /** Returns the colour of a hero that the player can unlock now. */
  findReady(): string | undefined;
  /** Sets a hero's level, within the possible levels. */
  setLevel(hero: string, level: number): void;
}

/** The player's choice of a background for the levels. Only some word games have it. */
export interface SimpleBackground {
  /** Returns the number in the name of the chosen background's bundle. */
  getCurrent(): number | string;
  /** Number of backgrounds. */
  readonly amount: number;
  /** Sets the background by its index and saves. The stars for the next one start from 0. */
  setCurrent(index: number): void;
}

/** Looks of the cards. Only some card games have them. */
export interface CardSkins extends Synced<unknown> {
  isAvailable(): boolean;
}
