import { quarvel } from '../../quarvel';

/** True inside OK's own phone app, which forbids links to other games. */
export const isOkApp = (): boolean => !quarvel.config.isNative && /OkApp/.test(globalThis.navigator?.userAgent ?? '');
