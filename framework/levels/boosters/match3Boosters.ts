import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import type { GameBase } from '../game/GameBase';
import { BaseBoosterBefore } from './BaseBoosterBefore';

/** Operations of a match-3 game that its boosters need. */
export interface Match3Game extends GameBase {
  /** Turns random pieces into combo pieces, one for each delay in milliseconds. Returns how many found room. */
  placeCombos(delays: readonly number[]): number;
  /** Turns random pieces into multicolour pieces. Returns how many found room. */
  placeMulticolors(amount: number): number;
  /** Adds moves to the current ones, and to those with which the level began. */
  addStartMoves(amount: number): void;
}

const getGame = () => levels.currentGame as Match3Game;

export const COMBOS_AMOUNT = 5;
export const COMBOS_DELAYS_MS = [0, 120, 250, 360, 500, 620, 750, 860, 1000, 1100];

export class ComboBooster extends BaseBoosterBefore {
  giveBonus(): void {
    const wanted = COMBOS_AMOUNT * this.getActivatedStates().length;
    const missing = wanted - getGame().placeCombos(COMBOS_DELAYS_MS.slice(0, wanted));
    if (missing > 0) quarvel.eventLogger.logEvent('booster_combo_no_place', { amount: missing });
    if (missing >= COMBOS_AMOUNT) this.onGiveUp();
  }
}

const BOUGHT_MOVES_AMOUNT = 5;
/** Moves that the lantern gives. */
export const BONUS_MOVES_AMOUNT = 3;
/** The first levels are too short for more moves. */
const FIRST_LEVEL_WITH_MOVES = 3;

export class MovesBooster extends BaseBoosterBefore {
  constructor(id: number, level: Level) {
    super(id, level);
    if (level.episodeNo === 0 && level.levelNo < FIRST_LEVEL_WITH_MOVES) this.state = BaseBoosterBefore.DISABLED_STATE;
  }

  giveBonus(): void {
    const bought = this.isActivated() ? BOUGHT_MOVES_AMOUNT : 0;
    const bonus = this.isBonusActivated() ? BONUS_MOVES_AMOUNT : 0;
    getGame().addStartMoves(bought + bonus);
  }
}

export class MultiColorBooster extends BaseBoosterBefore {
  giveBonus(): void {
    const wanted = this.getActivatedStates().length;
    const missing = wanted - getGame().placeMulticolors(wanted);
    if (missing <= 0) return;
    quarvel.eventLogger.logEvent('booster_multicolor_no_place', { amount: missing });
    this.onGiveUp();
  }
}
