import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import type { MoneyProduct } from '../MoneyProducts';
import { type TileDescription, TileModel, type TileSeal } from './TileModel';

const seals = {
  save: { image: 'shop_badge_save_png', text: 'messages:Badge.save' },
  bestSeller: { image: 'shop_badge_bestseller_png', text: 'messages:Badge.bestSeller' },
};

/** Tile of a product sold for money. Without payments, it counts watched ads and grants a smaller reward. */
export class MoneyTileModel extends TileModel<MoneyProduct> {
  /** Recommendation badge; see `sealTiles`. */
  seal?: keyof typeof seals;

  private readonly isForAdverts = quarvel.flags.nopayments;

  /** A single reward shows its amount; a pack shows its name, and its rewards in the description. */
  override getTitle(): string {
    return this.isPack() ? super.getTitle() : String(Object.values(this.reward)[0]);
  }

  override getProductDescription(): TileDescription | undefined {
    return this.isPack() ? { rewards: this.reward } : undefined;
  }

  override getSeal(): TileSeal | undefined {
    return this.seal && seals[this.seal];
  }

  override getCurrentPrice(): string {
    return this.isForAdverts ? `${this.watched}/${this.videoPrice}` : quarvel.payments.getPrice(this.product);
  }

  override getPriceIcon(): string | undefined {
    return this.isForAdverts ? '@shared#frame#adicon_png' : undefined;
  }

  override isInLottery(): boolean {
    return !this.isForAdverts;
  }

  override isAppropriate(): boolean {
    return this.seal !== undefined;
  }

  /** Always false: payments and ads finish later. */
  override buy(onSuccess: () => void): boolean {
    if (this.isForAdverts) quarvel.rewardedAdsManager.loadAndPlay(() => this.countAdvert(onSuccess));
    else quarvel.payments.buy(this.product, onSuccess);
    return false;
  }

  private countAdvert(onSuccess: () => void): void {
    const { eventLogger, payments } = quarvel;
    const watched = this.watched + 1;
    const isEarned = watched >= this.videoPrice;
    eventLogger.logEvent('video_product_watchad');
    DataLoader.save(this.progressKey, isEarned ? 0 : watched);
    if (isEarned) {
      eventLogger.logEvent('video_product_buy');
      payments.deliverEarned(this.product, onSuccess);
    }
    this.onChangeDescription();
  }

  private isPack(): boolean {
    return Object.keys(this.reward).length > 1;
  }

  private get reward(): Reward {
    const { reward = {}, videoReward = reward } = this.product;
    return this.isForAdverts ? videoReward : reward;
  }

  private get videoPrice(): number {
    const { videoPrice, price } = this.product;
    return videoPrice ?? Math.ceil(10 * price);
  }

  private get watched(): number {
    return read.amount(DataLoader.load(this.progressKey)) ?? 0;
  }

  private get progressKey(): string {
    return DataLoaderTypes.PRODUCT_VIDEO_PROGRESS + this.product.key;
  }
}
