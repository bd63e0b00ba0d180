import { quarvel } from '../../quarvel';

/** OK's own app shows the page. It wants no other games advertised. */
export const isOkApp = (): boolean => !quarvel.config.isNative && /OkApp/.test(globalThis.navigator?.userAgent ?? '');
