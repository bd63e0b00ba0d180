import { read } from '../../core/read';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { calcFavorite } from '../../store/calcFavorite';
import { MoneyProducts } from '../../store/MoneyProducts';
import type { Mission } from '../Mission';
import type { MissionLogic } from '../MissionLogic';

const readDetails = read.record({ bonuses: read.whole(0) });

/**
 * Sale of the product that the player has bought most, with a bonus on top. Bonuses are owed in the mission's details
 * from the delivery of the product until they are taken.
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
      const isOver = quarvel.missionManager.findByType(mission.type) !== mission;
      if (isOver) return;
      quarvel.eventLogger.logEvent('favorite_sale_product_bought', { amount: row.price });
      this.owe(1);
    };
  }

  /** Returns the bonus of one purchase. */
  getReward(): Reward {
    return getRewardsConfig().Favorite?.[this.productId ?? ''] ?? {};
  }

  getPrize(): Reward | undefined {
    return this.countBonuses() > 0 ? this.getReward() : undefined;
  }

  onRewarded(): void {
    this.owe(-1);
  }

  /** Marks the icon for a player who closed the page before a bonus was paid: the sale's window pays it. */
  needsAttention(): boolean {
    return !this.canRemove();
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

  /** Sets the details directly, because `update` ignores them once the sale has ended. */
  private owe(amount: number): void {
    this.mission.details = { bonuses: this.countBonuses() + amount };
    this.mission.update(0);
  }
}
