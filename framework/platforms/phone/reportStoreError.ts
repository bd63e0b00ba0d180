import { throwAsync } from '../../core/errors/throwAsync';

/** Error texts of the phone stores; the place in the list is the code in reports. */
const errors: ((text: string) => boolean)[] = [
  (text) => text.includes('client is null or not ready'),
  ...[
    'service timeout',
    'feature not support',
    'service disconnected',
    'user canceled',
    'service unavailable',
    'billing unavailable',
    'item unavailable',
    'developer error',
    'item already owned',
    'item not owned',
  ].map((error) => (text: string) => text === error),
  (text) => text.includes('cant find product:'),
  (text) => text.includes('cant find sku details:'),
  ...[
    'transaction failed',
    'network unreachable',
    'unknown error',
    'client is not allowed to issue the request',
    'purchase identifier was invalid',
    'this device is not allowed to make the payment',
  ].map((error) => (text: string) => text === error),
  () => true,
];

/** @param text the store's error, which decides the code of the report */
export function reportStoreError(place: string, text = ''): void {
  console.log(`Payments: ${place}`, text);
  if (text) throwAsync(`${place} ${errors.findIndex((matches) => matches(text))} ${text}`);
}
