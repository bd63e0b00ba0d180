import { costsLife } from '../../data/costsLife';
import { quarvel } from '../../quarvel';
import { GameBase, type Outcome } from '../game/GameBase';

/** The life that a lost level costs. */
export class LevelLife {
  /** True when the level has taken the life at its start. */
  private readonly isReserved: boolean;
  /** True when the player had more lives than the maximum before the level, so that the reserved one returns. */
  private readonly hadSpareLives: boolean;

  constructor(private readonly game: GameBase) {
    const { lives } = quarvel;
    this.hadSpareLives = lives !== undefined && lives.amount > lives.maxAmount;
    // Otherwise, closing the page would save the life of a game that isn't kept.
    this.isReserved = !game.isKept() && this.isDue();
    // The counter changes when the outcome is known.
    if (this.isReserved) lives.take(true);
  }

  /** Takes the life for a lost level, or returns the reserved one. */
  settle(outcome: Outcome): void {
    const { lives } = quarvel;
    const isLost = outcome === GameBase.OUTCOME_LOST;
    if (!this.isReserved) {
      if (isLost && this.isDue()) lives.take();
    } else if (isLost) lives.runListeners();
    else if (this.hadSpareLives || lives.amount < lives.maxAmount) lives.give();
  }

  private isDue(): boolean {
    return costsLife(this.game.level) && quarvel.lives.amount > 0;
  }
}
