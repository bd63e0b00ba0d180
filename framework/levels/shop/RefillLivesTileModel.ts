import { quarvel } from '../../quarvel';
import type { Product } from '../../store/Product';
import { TileModel } from '../../store/tiles/TileModel';

/** Sells a full set of lives for gold. */
export class RefillLivesTileModel extends TileModel<Product & { price: number }> {
  override buy(onSuccess: () => void): boolean {
    const { audio, eventLogger, lives, user } = quarvel;
    if (!user.takeGold(this.product.price)) return false;
    eventLogger.logEvent('lives_bought');
    lives.give(lives.maxAmount);
    audio.playSound('@main#url#shop_buy_effect');
    onSuccess();
    return true;
  }
}
