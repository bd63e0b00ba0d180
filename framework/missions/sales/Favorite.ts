import { read } from '../../core/read';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { calcFavorite } from '../../store/calcFavorite';
import { MoneyProducts } from '../../store/MoneyProducts';
import { comparePrice } from '../../store/reportSale';
import type { Mission } from '../Mission';
import { Sale } from './Sale';

const readDetails = read.record({ bonuses: read.whole(0) });

/**
 * Sale of the product that the player has bought most, with a bonus on top for purchases in the sale's window. The
 * mission's details count the bonuses that are owed from the delivery of the product until they are taken.
 */
export class Favorite extends Sale {
  static IsAvailable(): boolean {
    return calcFavorite() !== undefined;
  }

  readonly productId = calcFavorite();

  constructor(mission: Mission) {
    super(mission);
    const row = MoneyProducts[this.productId ?? ''];
    // Set on the catalogue, so that a purchase which is delivered after a restart earns its bonus too.
    if (!row) return;
    row.onBought = () => {
      if (!this.endPayment()) return;
      quarvel.eventLogger.logEvent('favorite_sale_product_bought', { amount: comparePrice(row.price) });
      this.change({ bonuses: this.countBonuses() + 1 });
    };
  }

  /** Returns the bonus of one purchase. */
  getReward(): Reward {
    return getRewardsConfig().Favorite?.[this.productId ?? ''] ?? {};
  }

  getPrize(): Reward | undefined {
    return this.canRemove() ? undefined : this.getReward();
  }

  onRewarded(): void {
    this.change({ bonuses: this.countBonuses() - 1 });
  }

  /** Marks the icon for a player who closed the page before a bonus was paid: the sale's window pays it. */
  needsAttention(): boolean {
    return !this.canRemove();
  }

  /** An owed bonus isn't held back by another payment. */
  override isWaiting(): boolean {
    return this.canRemove() && super.isWaiting();
  }

  canRemoveSilently(): boolean {
    return this.canRemove();
  }

  canRemove(): boolean {
    return this.countBonuses() === 0;
  }

  private countBonuses(): number {
    return readDetails(this.mission.details)?.bonuses ?? 0;
  }
}
