import { StorePackManager } from '../framework/ads/StorePackManager';
import { StorePiggyBank } from '../framework/ads/StorePiggyBank';
import { Missions } from '../framework/missions/Missions';
import { NoPayments } from '../framework/platforms/NoPayments';
import type { Platform } from '../framework/platforms/Platform';
import { quarvel } from '../framework/quarvel';
import { createCatalogue } from '../framework/store/catalogue/createCatalogue';
import { MoneyProducts } from '../framework/store/MoneyProducts';
import type { Payments } from '../framework/store/Payments';
import { StorePaymentsHistory } from '../framework/store/StorePaymentsHistory';
import { Subscription } from '../framework/store/Subscription';

/** The services of builds with payments or ads. `createGlobalObjects` makes them in this order. */
export const storeServices = {
  createPayments(platform?: Platform): Payments {
    Object.assign(MoneyProducts, createCatalogue(quarvel.config));
    return platform?.createPayments?.() ?? new NoPayments();
  },
  createPaymentsHistory: () => new StorePaymentsHistory(),
  createPackManager: () => new StorePackManager(),
  createPiggyBank: () => new StorePiggyBank(),
  createSubscription: () =>
    Subscription.IsModelAvailable() ? new Subscription((reward) => Missions.canTake(reward)) : undefined,
};
