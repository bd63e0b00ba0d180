import { LevelGun } from '../../framework/levels/boosters/LevelGun';
import { levels } from '../../framework/levelsNamespace';
import type { Stones } from './Stones';

/** The gun beside the field. A shot removes the bottom row. */
export class StonesGun extends LevelGun {
  protected override onExecute(next: () => void): void {
    this.addAmount(-1);
    this.attack();
    (levels.currentGame as Stones).shoot();
    next();
  }
}
