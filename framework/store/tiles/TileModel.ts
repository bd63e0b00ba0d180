import { noop } from '../../core/noop';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import type { ProductRow } from '../ProductRow';

export type TileModelClass = new (product: never) => TileModel;

/** Content below the title: a line of text, and a countdown to an epoch time. */
export interface TileDescription {
  title?: string;
  countdown?: number;
}

/** Badge at the tile's corner: a frame of the shop's bundle with a text, and an amount above the text. */
export interface TileSeal {
  image: string;
  text: string;
  amount?: string;
}

/** Decides for one product what its shop tile shows, whether it is listed, and how it is sold. */
export class TileModel<Sold extends ProductRow = ProductRow> {
  /** Redraws the tile's texts and button; set by the view. */
  onChangeDescription: () => void = noop;

  constructor(readonly product: Sold) {}

  static Create(product: ProductRow): TileModel {
    const { TileModelClass = TileModel } = product;
    return new TileModelClass(product as never);
  }

  // ——— Texts and images ———

  getTitle(): string {
    return getLocalizedText(this.product.title);
  }

  /** Frame name in the `tile_shop` bundle. */
  getIcon(): string {
    return this.product.icon ?? '';
  }

  getProductDescription(): TileDescription | undefined {
    return undefined;
  }

  /** Text on the button; 0 shows "FREE". */
  getCurrentPrice(): string | number {
    return this.product.price ?? '';
  }

  /** Text on the disabled button; without one the price stays. */
  getDisabledPrice(): string | undefined {
    return 'messages:Claimed';
  }

  /** Icon beside the price. */
  getPriceIcon(): string | undefined {
    return rewardIcon(this.product.priceIcon);
  }

  /** Icon beside the title. */
  getRewardsIcon(): string | undefined {
    return rewardIcon(this.product.rewardsIcon);
  }

  getSeal(): TileSeal | undefined {
    const { discount: amount } = this.product;
    return amount ? { image: 'shop_discount_png', text: 'messages:Badge.discount', amount } : undefined;
  }

  /** Key of the product. */
  getItemId(): string | undefined {
    return this.product.key;
  }

  /** True for what buyers can win prizes with while the community's lottery runs. */
  isInLottery(): boolean {
    return false;
  }

  // ——— Availability and purchase ———

  /** False hides the tile. */
  isEnabled(): boolean {
    return true;
  }

  /** False disables the tile's button. */
  isAvailable(): boolean {
    return true;
  }

  /** True shows an exclamation mark on the tile. */
  isAttention(): boolean {
    return false;
  }

  /** The shop scrolls to the first tile that returns true. */
  isAppropriate(): boolean {
    return false;
  }

  /** Returns true when price and reward were exchanged at once. `onSuccess` closes the shop. */
  buy(_onSuccess: () => void): boolean {
    return false;
  }
}

const rewardIcon = (frame?: string) => frame && `@reward_icons#frame#${frame}`;
