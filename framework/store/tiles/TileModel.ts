import { noop } from '../../core/noop';
import type { Reward } from '../../data/rewards/Reward';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import type { ProductRow } from '../ProductRow';

export type TileModelClass = new (product: never) => TileModel;

/** What stands under the title: a line, the moment that it counts down to, a list of goods. */
export interface TileDescription {
  title?: string;
  countdown?: number;
  rewards?: Reward;
}

/** A seal at the corner of the tile: a picture of the shop's bundle with a word on it, and a number above that. */
export interface TileSeal {
  image: string;
  text: string;
  amount?: string;
}

/** Stands between a product and its tile in a shop: what the tile says, whether it is there, and how it sells. */
export class TileModel<Sold extends ProductRow = ProductRow> {
  /** The tile draws its texts and its button anew. */
  onChangeDescription: () => void = noop;

  constructor(readonly product: Sold) {}

  static Create(product: ProductRow): TileModel {
    const { TileModelClass = TileModel } = product;
    return new TileModelClass(product as never);
  }

  // ——— What the tile shows ———

  getTitle(): string {
    return getLocalizedText(this.product.title);
  }

  /** The picture of what is sold, by its name in the shop's bundle. */
  getIcon(): string {
    return this.product.icon ?? '';
  }

  getProductDescription(): TileDescription | undefined {
    return undefined;
  }

  /** On the button; 0 reads "FREE". */
  getCurrentPrice(): string | number {
    return this.product.price ?? '';
  }

  /** On the button while nothing can be bought. Where there is none, the price stays. */
  getDisabledPrice(): string | undefined {
    return 'messages:Claimed';
  }

  /** The picture beside the price. */
  getPriceIcon(): string | undefined {
    return rewardIcon(this.product.priceIcon);
  }

  /** The picture beside the title. */
  getRewardsIcon(): string | undefined {
    return rewardIcon(this.product.rewardsIcon);
  }

  getSeal(): TileSeal | undefined {
    const { discount: amount } = this.product;
    return amount ? { image: 'shop_discount_png', text: 'messages:Badge.discount', amount } : undefined;
  }

  /** The key of the product. */
  getItemId(): string | undefined {
    return this.product.key;
  }

  // ——— Whether it sells ———

  /** Only these are listed. */
  isEnabled(): boolean {
    return true;
  }

  /** Its button can be pressed now. */
  isAvailable(): boolean {
    return true;
  }

  /** A mark asks the player to look. */
  isAttention(): boolean {
    return false;
  }

  /** The shop opens at the first such tile. */
  isAppropriate(): boolean {
    return false;
  }

  /** True when it is sold: price and goods have changed hands in the same turn. `onSuccess` closes the shop. */
  buy(_onSuccess: () => void): boolean {
    return false;
  }
}

const rewardIcon = (frame?: string) => frame && `@reward_icons#frame#${frame}`;
