import { levels } from '../../levelsNamespace';
import type { GameBase } from '../game/GameBase';
import { BaseBoosterBefore } from './BaseBoosterBefore';

/** Operations of a word game that its boosters need. */
export interface StacksGame extends GameBase {
  enableHighlighter(): void;
  addMagnifiers(amount: number): void;
}

const getGame = () => levels.currentGame as StacksGame;
const MAGNIFIERS_AMOUNT = 5;

export class HighlightBooster extends BaseBoosterBefore {
  giveBonus(): void {
    getGame().enableHighlighter();
  }
}

/** Emits "giveBonus"; the game's board shows the words that aren't found. */
export class EyeBooster extends BaseBoosterBefore {
  giveBonus(): void {
    this.trigger('giveBonus');
  }

  override getBonusDuration(): number {
    return 5;
  }
}

export class MagnifierBooster extends BaseBoosterBefore {
  giveBonus(): void {
    getGame().addMagnifiers(MAGNIFIERS_AMOUNT);
  }
}
