import type { NativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';

const send = (message: object) => void webkitMessage('purchase', message);

/** The App Store behind the same interface as Google Play. */
export const iosPurchases: NonNullable<NativeBridges['PurchasesPlugin']> = {
  init: () => send({ action: 'init' }),
  refresh: (type) => send({ action: 'refresh', type }),
  hasProductByName: () => true,
  purchase: (productName) => send({ action: 'purchase', productName }),
  restore: () => send({ action: 'restore' }),
  requestStoreProduct: () => send({ action: 'requestStoreProduct' }),
};
