import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { levels } from '../../levelsNamespace';

const readAmount = read.whole(0);

/**
 * Counts the hints that the player has used on their current level, across restarts. Word games have it as
 * `levels.gameHints`.
 */
export class GameHints {
  usedHints = readAmount(DataLoader.load(DataLoaderTypes.LEVEL_HINTS)) ?? 0;

  /** False while a passed level is played again, whose hints aren't counted. */
  isCurrentLevel(): boolean {
    return levels.currentGame?.level.isCurrentLevel() ?? false;
  }

  reset(): void {
    this.setUsed(0);
  }

  addHint(): void {
    this.setUsed(this.usedHints + 1);
  }

  private setUsed(amount: number): void {
    if (!this.isCurrentLevel()) return;
    this.usedHints = amount;
    DataLoader.save(DataLoaderTypes.LEVEL_HINTS, amount);
  }
}
