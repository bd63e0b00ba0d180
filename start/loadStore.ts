import type { Platform } from '../framework/platforms/Platform';
import type { storeServices } from './storeServices';

/** Loads the product catalogue and everything that depends on it, unless the build sells nothing. */
export async function loadStore(platform?: Platform): Promise<typeof storeServices | undefined> {
  return platform?.createPayments || platform?.createAds ? (await import('./storeServices')).storeServices : undefined;
}
