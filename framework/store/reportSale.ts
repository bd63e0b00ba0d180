import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';
import { calcFavorite } from './calcFavorite';
import type { MoneyProduct } from './MoneyProducts';

/** Analytics events of single products. */
const productEvents: Record<string, string[]> = {
  gunShot: ['gunshot'],
  starterPack0: ['pack_bought_with_payment', 'pack_bought_starterPack'],
  starterPack: ['pack_bought_with_payment', 'pack_bought_starterPack_1'],
  starterPack2: ['pack_bought_with_payment', 'pack_bought_starterPack_2'],
  piggybank500: ['piggy_bank', 'piggy_bank_level_0'],
  piggybank1800: ['piggy_bank', 'piggy_bank_level_1'],
  piggybank6000: ['piggy_bank', 'piggy_bank_level_2'],
  piggybank25000: ['piggy_bank', 'piggy_bank_level_3'],
  addMoves1: ['buy_moves_addMoves1'],
  addMoves2: ['buy_moves_addMoves2'],
  addMoves3: ['buy_moves_addMoves3'],
  addMoves5: ['buy_moves_addMoves5'],
};

/** Makes the prices of platforms with money of their own comparable. */
export const comparePrice = (price: number): number => Math.round(price * (findSource().priceCoef ?? 1) * 100) / 100;

/** Counts a confirmed purchase: in the analytics, and in the player's history. */
export function reportSale(product: MoneyProduct): void {
  const { eventLogger, environment, metha, payments, paymentsHistory } = quarvel;
  const { key, type } = product;
  const price = comparePrice(product.price);
  const parameters = { itemId: key, price, textPrice: payments.getReportedPrice(product) };
  if (String(environment.episodeNo).startsWith('bonus_world_')) eventLogger.logEvent('product_bought_bonus_world');
  const building = metha.getMainObject().getBuildingId?.();
  if (building !== undefined) eventLogger.logEvent(`product_bought_building_${building}`);
  if (type === 'subscription') {
    eventLogger.logEvent('subscription_bought', parameters);
    return;
  }
  eventLogger.logEvent('product_bought', parameters);
  eventLogger.logEvent('product_bought_language', { amount: price });
  paymentsHistory.addPayment(product);
  if (calcFavorite() === key) eventLogger.logEvent('favorite_regular', { amount: price });
  for (const name of productEvents[key] ?? []) eventLogger.logEvent(name);
}
