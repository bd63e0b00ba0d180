/*
 * Offers energy for coins, or for nothing when the price is 0, with a wait between paid purchases.
 * isAvailable is the common ground: listing, description and `buy` all ask it. A tile that waits
 * stays listed and shows its countdown.
 */
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Forces } from '../../../framework/flow/forces/Forces';
import { quarvel } from '../../../framework/quarvel';
import { Product } from '../../../framework/store/Product';
import { type TileDescription, TileModel } from '../../../framework/store/tiles/TileModel';
import { getGame } from '../../model/Game';
import { EnergyTileModel } from './EnergyTileModel';

/**
 * Sells energy for coins. The first purchase of a day is cheap, the next ones cost more. A tile is listed when no
 * cheaper one is available, or while it counts down to its next purchase.
 */
export class BuyEnergyTileModel extends EnergyTileModel {
  override isEnabled(): boolean {
    return !this.isAvailable() || !this.hasCheaperOffer();
  }

  override isAvailable(): boolean {
    return this.product.price === 0 || this.hasWaited();
  }

  override getProductDescription(): TileDescription {
    return this.isAvailable()
      ? { title: 'messages:BuyEnergyProduct.description' }
      : { title: 'messages:BuyEnergyProduct.waiting', countdown: this.getNextBuyTime() };
  }

  override buy(onSuccess: () => void): boolean {
    const { price = 0, reward, key } = this.product;
    const game = getGame();
    // The order matters: coins are taken just when the tile is available, so a waiting one costs
    // nothing.
    if (!this.isAvailable() || !game.takeCoins(price)) return false;
    if (price > 0) {
      game.energyProducts.buyProduct(key);
      quarvel.eventLogger.logEvent('lives_bought');
    } else quarvel.forces.saveForce(Forces.BUY_ENERGY_ICON.id);
    quarvel.lives.give(reward);
    onSuccess();
    return true;
  }

  protected override getTimeout(): number {
    const { timeout = 0 } = this.product;
    // A product without a timeout stays at 0 in debug mode too.
    return timeout && quarvel.config.debugMode ? parseInterval('5 minutes') : timeout;
  }

  private hasCheaperOffer(): boolean {
    const { disableProductIds = [] } = this.product;
    // Asking the other tile can make it check its own list in turn, so these ids must not form a
    // circle.
    return disableProductIds.some((key) => {
      const other = TileModel.Create(Product.Create(key));
      return other.isEnabled() && other.isAvailable();
    });
  }
}
