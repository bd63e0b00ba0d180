/*
 * Sells one product either for money or, under the `nopayments` flag, for a number of watched ads.
 * The flag is read once per tile and picks the reward, the price text, the icon and the path of
 * `buy`. On the ad path `countAdvert` runs as the callback of `loadAndPlay`, keeps the progress in
 * `DataLoader` under a key per product, and delivers the product at the goal. `getCurrentPrice`
 * loads that progress anew, so a redraw shows the latest count.
 */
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
  /** Recommendation badge; see `listMoneyTiles`. */
  seal?: keyof typeof seals;

  private readonly isForAdverts = quarvel.flags.nopayments;

  /** Returns the product's reward. Some products pay less for ads than for money. */
  getReward(): Reward {
    const { reward = {}, videoReward = reward } = this.product;
    return this.isForAdverts ? videoReward : reward;
  }

  /** Returns the amount for products that are only gold, else the product's name. */
  override getTitle(): string {
    return this.isAmount() ? String(Object.values(this.getReward())[0]) : super.getTitle();
  }

  override getProductDescription(): TileDescription | undefined {
    return this.isAmount() ? undefined : { title: this.product.description };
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

  /** Ads never earn unlimited lives. */
  override isEnabled(): boolean {
    return !this.isForAdverts || !this.getReward().unlimitedLives;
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
    // Reaching the goal resets the progress, so the product can be earned again: a goal of 3 saves
    // 1, 2 and then 0.
    DataLoader.save(this.progressKey, isEarned ? 0 : watched);
    if (isEarned) {
      eventLogger.logEvent('video_product_buy');
      payments.deliverEarned(this.product, onSuccess);
    }
    // Comes after the save, because the redrawn price is read from the saved progress.
    this.onChangeDescription();
  }

  private isAmount(): boolean {
    // Exactly one entry with a number counts: `{ gold: 500 }` gives the title "500", while an
    // empty reward or a second entry leads to the product's name.
    const [value, ...others] = Object.values(this.getReward());
    return typeof value === 'number' && others.length === 0;
  }

  private get videoPrice(): number {
    const { videoPrice, price } = this.product;
    // Without a `videoPrice` it takes ten ads per unit of price, rounded up: 0.99 gives 9.9 and so
    // 10 ads.
    return videoPrice ?? Math.ceil(10 * price);
  }

  private get watched(): number {
    return read.amount(DataLoader.load(this.progressKey)) ?? 0;
  }

  private get progressKey(): string {
    return DataLoaderTypes.PRODUCT_VIDEO_PROGRESS + this.product.key;
  }
}
