import type { Node } from '../../../engine';
import { prices } from '../../core/config/prices';
import { receiveReward } from '../../data/rewards/receiveReward';
import { quarvel } from '../../quarvel';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import { showPurchasedReward } from '../../store/showPurchase';
import type { GameBase } from '../game/GameBase';
import { GiveUpAlert } from './GiveUpAlert';

/** A game that can continue with more moves. */
export interface ProlongableGame extends GameBase {
  addMoves(amount: number): void;
  /** Turns random pieces into multicolour pieces; only for games that have them. */
  placeMulticolors?(amount: number): number;
  /** Returns views of the goals that are still open, for games that have several. */
  createOpenGoals?(): Node[];
  /** Returns how much of the level is done, as a fraction. */
  getCompletion(): number;
}

/** The product for each payer class, from players who have paid nothing to those who have paid most. */
const products = ['addMoves1', 'addMoves1', 'addMoves2', 'addMoves3', 'addMoves5'] as const;
const WHALE_CLASS = 3;
const MOVES = 5;
/** The first offer to players with much gold. */
const LARGE_OFFER = { moves: 10, price: 250, minGold: 500 };

/** Sells more moves when a level's moves are used up. Each offer within a game costs more than the last one. */
export class Prolongation {
  /** Number of paid offers so far. */
  private counter = 0;
  private free = false;

  constructor(readonly game: ProlongableGame) {}

  getCoinsPrice(): number {
    if (this.free) return 0;
    const { prolongations } = prices;
    return this.isLargeOffer() ? LARGE_OFFER.price : prolongations[Math.min(this.counter, prolongations.length - 1)]!;
  }

  getAmountByCoins(): number {
    return !this.free && this.isLargeOffer() ? LARGE_OFFER.moves : MOVES;
  }

  /** Counts an offer; the next one costs more. */
  addProlongation(): void {
    this.counter++;
  }

  updateFree(free: boolean): void {
    this.free = free;
  }

  /** Returns undefined in builds that sell nothing. */
  getProduct(): MoneyProduct | undefined {
    return findMoneyProduct(products[quarvel.paymentsHistory.classify()]!);
  }

  getGiveUpAlert(): GiveUpAlert {
    return GiveUpAlert.create(this.game);
  }

  /** Adds moves for gold that was paid. */
  addBoughtMoves(moves: number, price: number): void {
    quarvel.eventLogger.logEvent('hint_used', { amount: price });
    quarvel.eventLogger.logEvent(`moves_bought_${price}`);
    this.game.addMoves(moves);
  }

  /** Delivers a store product. A payment that arrives after the game has ended is paid out in gold. */
  addProduct({ moves = 0, bonus = 0, compensateReward }: MoneyProduct): void {
    const { game } = this;
    if (game.outcome !== undefined || game.stopped) {
      if (compensateReward) {
        receiveReward(compensateReward);
        showPurchasedReward({ reward: compensateReward, isPaid: true });
      }
      return;
    }
    game.addMoves(moves);
    game.placeMulticolors?.(bonus);
  }

  private isLargeOffer(): boolean {
    const { paymentsHistory, user } = quarvel;
    return this.counter === 0 && (paymentsHistory.classify() >= WHALE_CLASS || user.gold > LARGE_OFFER.minGold);
  }
}
