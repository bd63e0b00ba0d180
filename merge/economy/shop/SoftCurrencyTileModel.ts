/*
 * Trades the player's gold for coins, at the price and reward of the product. The gold is taken
 * first, and the coins, events and sound follow from that.
 */
import { quarvel } from '../../../framework/quarvel';
import type { Product } from '../../../framework/store/Product';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { getGame } from '../../model/Game';

/** Sells coins for gold. */
export class SoftCurrencyTileModel extends TileModel<Product & { price: number; reward: number }> {
  override getTitle(): string {
    return getLocalizedText(this.product.title, { amount: this.product.reward });
  }

  override buy(onSuccess: () => void): boolean {
    const { price, reward } = this.product;
    const { user, eventLogger } = quarvel;
    // If the gold is refused, return before anything is logged or paid, and without calling
    // `onSuccess`.
    if (!user.takeGold(price)) return false;
    eventLogger.logEvent('soft_buy', { amount: reward });
    eventLogger.logEvent('soft_cost', { amount: price });
    quarvel.audio.playSound('@main#url#shop_buy_effect');
    const game = getGame();
    // `setCoins` takes the new total, not the difference: 100 coins and a reward of 300 give 400.
    game.setCoins(game.coins + reward);
    onSuccess();
    return true;
  }
}
