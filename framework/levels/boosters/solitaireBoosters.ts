import { Random } from '../../core/Random';
import { levels } from '../../levelsNamespace';
import type { GameBase } from '../game/GameBase';
import { BaseBoosterBefore } from './BaseBoosterBefore';

/** The properties of a card that the boosters read. */
export interface BoosterCard {
  isOpen: boolean;
  /** Distance from the middle of the table. */
  x: number;
}

/** Operations of a card game that its boosters need. */
export interface SolitaireGame<Card extends BoosterCard = BoosterCard> extends GameBase {
  /** Lists the cards on the table that another one may replace. */
  listReplaceableCards(): readonly Card[];
  /** Replaces a card by a copy that attracts others. */
  placeMagnet(card: Card): void;
  /** Lists the cards below which another one may be placed, in the order of the table. */
  listCoverableCards(): readonly Card[];
  /** Places a joker below a card. It comes from the left when `side` is -1, and from the right when it is 1. */
  insertJoker(card: Card, side: -1 | 1): void;
  /** Rolls the dice, grants its reward, and returns the number. */
  rollDice(): number;
}

const getGame = () => levels.currentGame as SolitaireGame;

export class MagnetBooster extends BaseBoosterBefore {
  giveBonus(): void {
    const cards = Random.shuffle(getGame().listReplaceableCards());
    const card = cards.find(({ isOpen }) => isOpen) ?? cards[0];
    if (card) getGame().placeMagnet(card);
    else this.onGiveUp();
  }

  override getBonusDuration(): number {
    return 2.2;
  }
}

export class DiceBooster extends BaseBoosterBefore {
  private number = 6;

  giveBonus(): void {
    this.number = getGame().rollDice();
  }

  /** The animation of the reward is longer for a higher number. */
  override getBonusDuration(): number {
    return 2.6 + 0.2 * this.number;
  }
}

export class TwoJokersBooster extends BaseBoosterBefore {
  giveBonus(): void {
    const cards = getGame().listCoverableCards();
    const left = cards.findLast(({ x }) => x < 0);
    const right = cards.findLast(({ x }) => x >= 0);
    if (left) getGame().insertJoker(left, -1);
    if (right) getGame().insertJoker(right, 1);
  }

  override getBonusDuration(): number {
    return 1.6;
  }
}
