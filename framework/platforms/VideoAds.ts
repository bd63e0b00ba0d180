import type { AdsPlugin, AdvertEvents } from '../ads/AdsPlugin';
import type { AdvertType } from '../ads/RewardedAdsManager';
import './videoAds.css';

const START_TIME = 2000;
const LOAD_TIME = 5000;
const DURATION = 3000;
/** The button that ends the advert works after this time, in milliseconds. */
const SKIP_DELAY = 1000;

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

/** Mock adverts for local development: a coloured page that can be watched or skipped. */
export class VideoAds implements AdsPlugin {
  init(): Promise<void> {
    return wait(START_TIME);
  }

  async load(): Promise<boolean> {
    await wait(LOAD_TIME);
    return true;
  }

  async show(_type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    const cover = document.createElement('div');
    cover.className = 'videoAd';
    const skip = document.createElement('button');
    skip.textContent = 'Skip ad';
    skip.disabled = true;
    cover.append(skip);
    document.body.append(cover);
    onStart();
    setTimeout(() => {
      skip.disabled = false;
    }, SKIP_DELAY);
    const skipped = new Promise<void>((resolve) => {
      skip.onclick = () => resolve();
    });
    const wasWatched = await Promise.race([wait(DURATION).then(() => true), skipped]);
    cover.remove();
    if (wasWatched) onReward();
  }
}
