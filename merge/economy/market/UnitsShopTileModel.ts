import { noop } from '../../../framework/core/noop';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { hasRoom } from '../../model/components/hasRoom';
import { getFamily } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { UnitsShopProduct } from './generateProducts';
import { COIN_PRICE, RUBY_PRICE } from './shelves';

/** Sells units in the units shop. */
export class UnitsShopTileModel extends TileModel<UnitsShopProduct> {
  /** Called after a purchase; the window lets the units fly into the cart. */
  onBuy: () => void = noop;

  override getCurrentPrice(): string | number {
    return this.product.price ?? 'messages:FREE';
  }

  override getPriceIcon(): string | undefined {
    const { priceType } = this.product;
    if (priceType === undefined) return undefined;
    return `@reward_icons#frame#${priceType === COIN_PRICE ? 'shop_coin_png' : 'shop_gold_png'}`;
  }

  isFree(): boolean {
    return this.product.price === undefined;
  }

  isChest(): boolean {
    return getFamily(this.product.unit.code).type === 'chest';
  }

  override isAvailable(): boolean {
    return this.product.left > 0;
  }

  /** True when a free product can be taken. */
  override isAppropriate(): boolean {
    return this.isFree() && this.isAvailable();
  }

  /** Takes the price and puts the units on the map in one save. The shop stays open. */
  override buy(): boolean {
    const { product } = this;
    const game = getGame();
    if (!this.isAvailable() || !hasRoom(game, product.amount, true) || !this.pay()) return false;
    this.report();
    game.unitsShop[product.tab]!.buy(product);
    product.left -= 1;
    this.onBuy();
    if (!this.isFree()) quarvel.dailyTasks.addProgress(dailyTaskTypes.BUY_UNITS_SHOP_ITEMS);
    return true;
  }

  private pay(): boolean {
    const { price, priceType } = this.product;
    if (price !== undefined && priceType !== RUBY_PRICE) return getGame().takeCoins(price);
    if (price !== undefined && !quarvel.user.takeGold(price)) return false;
    quarvel.audio.playSound('@main#url#shop_buy_effect');
    return true;
  }

  private report(): void {
    const { unit, amount, price, priceType } = this.product;
    const { eventLogger } = quarvel;
    if (price !== undefined)
      eventLogger.logEvent(priceType === RUBY_PRICE ? 'units_shop_ruby' : 'units_shop_coins', { amount: price });
    eventLogger.logEvent(`units_shop_item_${unit.code}_${unit.stage}_${amount}`);
  }
}
