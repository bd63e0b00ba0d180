import { quarvel } from '../../quarvel';
import { MoneyProducts } from '../../store/MoneyProducts';
import type { Mission } from '../Mission';
import { Sale } from './Sale';

/** Highest spending class that sees the cheap products. */
const VIP_WEAK = 1;

/**
 * Sale of lives, boosters or coins. The mission's result counts the purchases; the last one earns the mission's prize,
 * which the mission manager pays when the sale's window has closed.
 */
export class BoostersSale extends Sale {
  static readonly PURCHASES_LIMIT = 5;

  constructor(mission: Mission) {
    super(mission);
    // Set on the catalogue, so that purchases which are delivered after a restart count too.
    for (const row of this.listRows()) row.onBought = () => this.countPurchase();
    if (this.isFinished()) mission.complete();
  }

  /** Returns the keys of the offered products, by how much the player has spent in the last month. */
  listProducts(): readonly string[] {
    const { productsCheap = [], productsExpensive = [] } = this.mission.entry;
    return quarvel.paymentsHistory.classify('1 month') <= VIP_WEAK ? productsCheap : productsExpensive;
  }

  /** Returns the discount in percent that all offered products have at least. */
  calcDiscount(): number {
    const products = this.listProducts().flatMap((key) => MoneyProducts[key] ?? []);
    const discounts = products.map(({ price, oldPrice = price }) => 100 - (100 * price) / oldPrice);
    return Math.floor(Math.min(...discounts));
  }

  onUpdate(mission: Mission): void {
    if (this.isFinished()) mission.complete();
  }

  isFinished(): boolean {
    return this.mission.result >= BoostersSale.PURCHASES_LIMIT;
  }

  /** A prize that is won isn't held back by another payment. */
  override isWaiting(): boolean {
    return !this.isFinished() && super.isWaiting();
  }

  canRemoveSilently(): boolean {
    return !this.mission.getPrize();
  }

  /** Sets the result directly, because `update` ignores it once the sale has ended. */
  private countPurchase(): void {
    const { mission } = this;
    if (!this.endPayment() && !mission.isRunning()) return;
    mission.result++;
    mission.update(0);
  }

  private listRows() {
    const { productsCheap = [], productsExpensive = [] } = this.mission.entry;
    return [...productsCheap, ...productsExpensive].flatMap((key) => MoneyProducts[key] ?? []);
  }
}
