import type { Node } from '../../../engine';
import { EventEmitter } from '../../core/EventEmitter';

export interface ComboEvents {
  /** `kind` is that of the last move. */
  changeLevel: [kind?: string];
  /** The streak is about to end. */
  runAlarm: [];
  stopAlarm: [];
  /** For a time limit that ends with the scene. */
  runLater: [seconds: number, callback: () => void];
  /** Card games: the prize at the end of the bar is won. */
  reward: [card: Node, callback?: () => void];
  updateGoal: [];
}

/**
 * A streak of good moves. A game that has one as its member `combo` raises and resets it, and `ComboView` shows it.
 * The game triggers all events but "changeLevel".
 */
export class Combo extends EventEmitter<ComboEvents> {
  /** Number of levels until the prize. Higher levels look like this one. */
  static readonly COMBO_LEVEL_WITH_PRIZE = 4;

  level = 0;
  /** Index of the prize at the end of the bar. */
  currentGoal = 0;

  /** @param kind Selects the image of the new level in the bar of a card game. */
  raise(kind?: string): void {
    this.level++;
    this.trigger('changeLevel', kind);
  }

  reset(): void {
    if (this.level === 0) return;
    this.level = 0;
    this.trigger('changeLevel');
  }
}
