import { EventEmitter } from '../../core/EventEmitter';

/**
 * A streak of good moves. A game that has one as its member `combo` raises and resets it, and `ComboView` shows it.
 * Emits "changeLevel" with the kind of the last move. The game can also trigger:
 *
 * - "runAlarm" and "stopAlarm", while the streak is about to end;
 * - "runLater" with seconds and a callback, for a time limit that ends with the scene;
 * - "reward" with a node and a callback, and "updateGoal", in card games: the prize at the end of the bar.
 */
export class Combo extends EventEmitter {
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
