import type { Product } from '../../../framework/store/Product';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { getGame } from '../../model/Game';

/** Base of the tiles that give energy and then wait before the next purchase. */
export abstract class EnergyTileModel extends TileModel<Product & { reward: number }> {
  /** Returns the milliseconds between two purchases. */
  protected abstract getTimeout(): number;

  override getTitle(): string {
    return getLocalizedText(this.product.title, { restoreAmount: this.product.reward });
  }

  protected getNextBuyTime(): number {
    return getGame().energyProducts.getBuyTime(this.product.key) + this.getTimeout();
  }

  protected hasWaited(): boolean {
    return Date.now() >= this.getNextBuyTime();
  }
}
