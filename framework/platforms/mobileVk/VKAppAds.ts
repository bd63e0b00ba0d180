import type { AdsPlugin, AdvertEvents } from '../../ads/AdsPlugin';
import type { AdvertType } from '../../ads/RewardedAdsManager';
import { quarvel } from '../../quarvel';
import { loadScript } from '../loadScript';

interface Bridge {
  send(method: string, parameters?: object): Promise<{ type?: string; result?: boolean }>;
}

/** Rewarded adverts in VK's apps. */
export class VKAppAds implements AdsPlugin {
  private bridge!: Bridge;

  async init(): Promise<void> {
    await loadScript(quarvel.config.sections?.vk?.scripts?.bridge ?? '');
    const { vkBridge } = globalThis as { vkBridge?: Bridge };
    if (!vkBridge) throw new Error('the script has no vkBridge');
    this.bridge = vkBridge;
    vkBridge.send('VKWebAppInit', {});
  }

  async load(): Promise<boolean> {
    const { type } = await this.bridge.send('VKWebAppGetAds');
    if (type !== 'promo') throw new Error(`VKWebAppGetAds returned the type ${type}`);
    return true;
  }

  async show(_type: AdvertType, { onStart, onReward }: AdvertEvents): Promise<void> {
    onStart();
    const { result } = await this.bridge.send('VKWebAppShowNativeAds', { ad_format: 'reward' });
    if (result) onReward();
  }
}
