import type { Reward } from '../../data/rewards/Reward';
import type { TileViewName } from './TileViewName';

/** What a shop sells, as far as a tile shows it. */
export interface Goods {
  /** The product's key in its table. */
  itemId?: string;
  title?: string;
  /** A frame of the shop's own bundle. */
  icon?: string;
  price?: number;
  /** Frames of the reward icons, with the price and with what is sold. */
  priceIcon?: string;
  rewardsIcon?: string;
  reward?: Reward | number;
  /** What is saved, as the badge says it: "66%". */
  discount?: string;
  /** How the tile behaves; a plain one without. */
  TileModelClass?: TileModelClass;
  ViewClassName?: TileViewName;
}

export type TileModelClass = new (product: never) => TileModel;

/** A line under the picture, and the moment it counts down to. */
export interface TileDescription {
  title: string;
  countdown?: number;
}

/** Stands between a product and its tile in a shop: what the tile says, whether it is there, and how it sells. */
export class TileModel<Sold extends Goods = Goods> {
  /** Marks what others buy most, or what saves most. */
  badge?: 'bestSeller' | 'save';
  /** The tile draws its texts and its button anew. */
  onChangeDescription?: () => void;

  constructor(readonly product: Sold) {}

  static Create(product: Goods): TileModel {
    const { TileModelClass = TileModel } = product;
    return new TileModelClass(product as never);
  }

  // ——— What the tile shows ———

  getTitle(): string {
    return this.product.title ?? '';
  }

  getProductDescription(): TileDescription | undefined {
    return undefined;
  }

  /** On the button; 0 reads "FREE". */
  getCurrentPrice(): string | number {
    return this.product.price ?? '';
  }

  /** On the button while nothing can be bought; without it the price stays. */
  getDisabledPrice(): string | undefined {
    return 'messages:Claimed';
  }

  /** A picture for the button. */
  getPriceIcon(): string | undefined {
    return frameOfRewards(this.product.priceIcon);
  }

  getRewardsIcon(): string | undefined {
    return frameOfRewards(this.product.rewardsIcon);
  }

  getDiscount(): string | undefined {
    return this.product.discount;
  }

  getViewClassName(): TileViewName {
    return this.product.ViewClassName ?? 'CoinsProductTile';
  }

  // ——— Whether it sells ———

  /** Only these are listed. */
  isEnabled(): boolean {
    return true;
  }

  /** The button can be pressed now. */
  isAvailable(): boolean {
    return true;
  }

  /** A mark asks for a look. */
  isAttention(): boolean {
    return false;
  }

  /** The shop opens at the first such tile. */
  isAppropriate(): boolean {
    return !!this.badge;
  }

  /** Sells the product: true when it is paid. `onSuccess` closes the shop. */
  buy(_onSuccess: () => void): boolean {
    return false;
  }
}

const frameOfRewards = (frame?: string) => frame && `@reward_icons#frame#${frame}`;
