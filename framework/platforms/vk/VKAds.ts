import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { quarvel } from '../../quarvel';
import { loadScript } from '../loadScript';

/** An advert of VK's advert manager. Each function sets the callback of an event. */
interface Advert {
  onCompleted(callback: () => void): void;
  onClicked(callback: () => void): void;
  onSkipped(callback: () => void): void;
  start(section: string): void;
}

interface PageGlobals {
  admanInit?(request: object, onLoaded: (advert: Advert) => void, onNoAdvert: () => void): void;
}

const page = globalThis as PageGlobals;
const types: Record<AdvertType, string> = { rewarded: 'rewarded', interstitial: 'preloader' };

/** Adverts on VK's web site, and on its mobile site. */
export class VKAds implements AdsPlugin {
  readonly paysWhileShown = true;
  private readonly adverts: Partial<Record<AdvertType, Advert>> = {};

  async init(): Promise<void> {
    const { admanLoader = '', adman = '' } = quarvel.config.sections?.vk?.scripts ?? {};
    await Promise.all([loadScript(admanLoader), loadScript(adman)]);
    if (!page.admanInit) throw new Error('the scripts have no admanInit');
  }

  load(type: AdvertType): Promise<boolean> {
    const request = {
      user_id: quarvel.social.getUserID(),
      app_id: quarvel.config.sections?.vk?.appId,
      type: types[type],
    };
    return new Promise((resolve) => {
      const onLoaded = (advert: Advert) => {
        this.adverts[type] = advert;
        resolve(true);
      };
      page.admanInit!(request, onLoaded, () => {
        console.log(`VKAds: no ${type} advert`);
        resolve(false);
      });
    });
  }

  /** VK also pays for an advert that the player has clicked and then skipped. */
  show(type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    const advert = this.adverts[type]!;
    return new Promise((resolve) => {
      let wasClicked = false;
      advert.onClicked(() => {
        wasClicked = true;
      });
      advert.onCompleted(() => {
        onReward();
        resolve();
      });
      advert.onSkipped(() => {
        if (wasClicked) onReward();
        resolve();
      });
      onStart();
      advert.start('preroll');
    });
  }
}
