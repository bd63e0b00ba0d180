import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import { receiveReward } from '../../data/rewards/receiveReward';
import { quarvel } from '../../quarvel';
import { calcFavorite } from '../../store/calcFavorite';
import { MoneyProducts } from '../../store/MoneyProducts';
import type { Mission } from '../Mission';
import type { MissionLogic } from '../MissionLogic';

const readDetails = read.record({ bonuses: read.whole(0), payments: read.whole(0) });

/**
 * Sale of the product that the player has bought most, with a bonus on top for purchases in the sale's window. The
 * mission's details count the payments that were begun there, and the bonuses that are owed from the delivery of the
 * product until they are taken.
 */
export class Favorite implements MissionLogic {
  static IsAvailable(): boolean {
    return calcFavorite() !== undefined;
  }

  readonly productId = calcFavorite();

  constructor(private readonly mission: Mission) {
    const row = MoneyProducts[this.productId ?? ''];
    // Set on the catalogue, so that a purchase which is delivered after a restart earns its bonus too.
    if (!row) return;
    row.onBought = () => {
      if (this.readCounts().payments === 0) return;
      quarvel.eventLogger.logEvent('favorite_sale_product_bought', { amount: row.price });
      const isOver = quarvel.missionManager.findByType(mission.type) !== mission;
      this.count({ payments: -1, bonuses: isOver ? 0 : 1 });
      // The payment was confirmed after the end of the sale, whose window would show the bonus.
      if (isOver) receiveReward(this.getReward());
    };
  }

  /** Call it before the payment dialog opens: the platform may answer after a restart. */
  beginPayment(): void {
    this.count({ payments: 1 });
    DataLoader.processSaveQueue();
  }

  /** Call it when the payment was refused. */
  cancelPayment(): void {
    if (this.readCounts().payments > 0) this.count({ payments: -1 });
  }

  /** Returns the bonus of one purchase. */
  getReward(): Reward {
    return getRewardsConfig().Favorite?.[this.productId ?? ''] ?? {};
  }

  getPrize(): Reward | undefined {
    return this.canRemove() ? undefined : this.getReward();
  }

  onRewarded(): void {
    this.count({ bonuses: -1 });
  }

  /** Marks the icon for a player who closed the page before a bonus was paid: the sale's window pays it. */
  needsAttention(): boolean {
    return !this.canRemove();
  }

  canRemoveSilently(): boolean {
    return this.canRemove();
  }

  canRemove(): boolean {
    return this.readCounts().bonuses === 0;
  }

  private readCounts(): { bonuses: number; payments: number } {
    return { bonuses: 0, payments: 0, ...readDetails(this.mission.details) };
  }

  /** Sets the details directly, because `update` ignores them once the sale has ended. */
  private count({ bonuses = 0, payments = 0 }): void {
    const counts = this.readCounts();
    this.mission.details = { bonuses: counts.bonuses + bonuses, payments: counts.payments + payments };
    this.mission.update(0);
  }
}
