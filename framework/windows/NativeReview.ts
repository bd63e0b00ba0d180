import { once } from '../core/once';
import { askApp } from '../core/platform/askApp';
import { nativeBridges } from '../core/platform/nativeBridges';
import { quarvel } from '../quarvel';

/** The in-app review of Android. */
export const NativeReview = {
  isAvailable: (): boolean => Boolean(nativeBridges.ReviewPlugin),

  /** Calls back with "ok" when the player was asked for a review. */
  requestReview(callback: (result: string) => void): void {
    const onRequestReview = once((result: string) => {
      console.log('NativeReview - finish, result -', result);
      callback(result);
    });
    quarvel.NativeReview = { onRequestReview };
    console.log('NativeReview - start');
    const isAsked = askApp(({ ReviewPlugin: shop }) => {
      shop?.requestReview();
      return Boolean(shop);
    });
    if (!isAsked) onRequestReview('error');
  },
};
