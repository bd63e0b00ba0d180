import { noop } from '../core/noop';
import { once } from '../core/once';
import { playerActivity } from '../core/platform/playerActivity';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { hasPaused } from '../core/time/wallClock';
import { withTimeLimit } from '../core/time/withTimeLimit';
import { whenAllInitialized } from '../core/whenAllInitialized';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { dailyTaskTypes } from '../missions/dailyTaskTypes';
import { quarvel } from '../quarvel';
import type { AdsPlugin } from './AdsPlugin';
import { type AdsRules, createAdsRules } from './adsRules';
import { type AdvertType, type Listeners, RewardedAdsManager } from './RewardedAdsManager';
import { RunningAdvert } from './RunningAdvert';

const CACHE_CHECK_INTERVAL = parseInterval('1 minute');
const RETRY_INTERVAL = parseInterval('5 seconds');
const EXPIRATION = parseInterval('3 hour');
/** The wait window of `loadAndPlay` closes after this time. */
const LONGEST_WAIT = parseInterval('10 seconds');
/** A load without an answer counts as failed after this time. */
const LONGEST_LOAD = parseInterval('1 minute');

const readTimes = read.record({ rewarded: read.time, interstitial: read.time });

/** Shows the adverts of a platform's SDK, and keeps one of each active type loaded. */
export class PluginAdsManager extends RewardedAdsManager {
  override readonly IsEnabled = true;
  override readonly AVAILABLE;

  private readonly rules: AdsRules;
  private inited = false;
  private readonly loading = new Set<AdvertType>();
  /** Times at which the loaded adverts arrived. */
  private readonly cachedTime = new Map<AdvertType, number>();
  /** Times of the last earned reward and of the last interstitial. */
  private readonly lastShown: { rewarded?: number; interstitial?: number };
  private lastAdvert?: RunningAdvert;

  /** The phone app calls methods of `plugin`. */
  constructor(readonly plugin: AdsPlugin) {
    super();
    this.rules = createAdsRules(quarvel.config.type, plugin.rules);
    this.AVAILABLE = this.rules.AVAILABLE;
    const record = DataLoader.load(DataLoaderTypes.REWARDED_ADS_MANAGER);
    // An older form of the record has the times in a field of their own.
    this.lastShown = readTimes(Object(record).reward ?? record) ?? {};
  }

  override init(): void {
    const start = () => {
      this.inited = true;
      this.checkCacheQueue();
      setInterval(() => this.checkCacheQueue(), CACHE_CHECK_INTERVAL);
    };
    const reportFailure = (error: unknown) => console.log('Ads: starting the SDK failed', error);
    whenAllInitialized(() => void this.plugin.init().then(start, reportFailure));
  }

  override isAvailable(type: AdvertType): boolean {
    const { AVAILABLE, INTERSTITIAL_AVAILABLE } = this.rules;
    return (
      this.cachedTime.has(type) && quarvel.user.checkAvailable(type === 'rewarded' ? AVAILABLE : INTERSTITIAL_AVAILABLE)
    );
  }

  override canCache(type: AdvertType): boolean {
    const { rules, lastShown } = this;
    const { user, payments, paymentsHistory } = quarvel;
    const interval = parseInterval(rules.INTERSTITIAL_INTERVAL);
    if (!rules.ACTIVE_ADS.includes(type) || !user.checkAvailable(rules.AVAILABLE)) return false;
    if (type === 'rewarded') return true;
    return (
      paymentsHistory.classify('1 month') === 0 &&
      user.checkAvailable(rules.INTERSTITIAL_AVAILABLE) &&
      hasPaused(lastShown.rewarded, parseInterval(rules.INTERSTITIAL_REWARD_INTERVAL)) &&
      hasPaused(lastShown.interstitial, interval) &&
      // The history learns of a payment seconds later, and a small one leaves the player in the lowest class.
      hasPaused(payments.book?.lastDeliveryTime, interval) &&
      this.getInterstitialProbability() > 0
    );
  }

  override playRewarded(onWatched: () => void): void {
    // A second tap, before the advert covers the game.
    if (this.lastAdvert?.hasEnded === false) return;
    if (this.isAvailable('rewarded')) this.play('rewarded', onWatched);
    else this.warnUnavailable();
  }

  /** Loads an advert first if necessary, behind a wait window. */
  override loadAndPlay(onWatched: () => void): void {
    if (this.isAvailable('rewarded') || !this.canCache('rewarded')) {
      this.playRewarded(onWatched);
      return;
    }
    const { metha } = quarvel;
    // With the focus, no window can open over the wait window and under the advert.
    if (metha.isFocused()) this.waitAndPlay(onWatched);
    else metha.display({ focus: 'LoadingAds', action: (next) => this.waitAndPlay(onWatched, next) });
  }

  private waitAndPlay(onWatched: () => void, onWaited = noop): void {
    const { onLoadListeners } = this;
    const unblock = quarvel.bundleLoader.addBlockWindow();
    const stopWaiting = () => {
      clearTimeout(timeout);
      delete onLoadListeners.loadAndPlay;
      unblock();
      onWaited();
    };
    const timeout = setTimeout(stopWaiting, LONGEST_WAIT);
    onLoadListeners.loadAndPlay = () => {
      stopWaiting();
      this.playRewarded(onWatched);
    };
    this.cacheNextAd('rewarded');
  }

  override noteTouch(): void {
    this.lastAdvert?.noteTouch();
  }

  override showInterstitial(): void {
    const isPossible = this.isAvailable('interstitial') && this.canCache('interstitial');
    if (isPossible && Math.random() < this.getInterstitialProbability()) this.play('interstitial');
  }

  private getInterstitialProbability(): number {
    const { INTERSTITIAL_PROB } = this.rules;
    return INTERSTITIAL_PROB[quarvel.user.episode] ?? INTERSTITIAL_PROB.at(-1)!;
  }

  // ——— Loading ———

  private checkCacheQueue(): void {
    for (const type of this.rules.ACTIVE_ADS) {
      const loadedAt = this.cachedTime.get(type);
      if (loadedAt !== undefined && Date.now() - loadedAt > EXPIRATION) this.forget(type);
      this.cacheNextAd(type);
    }
  }

  private async cacheNextAd(type: AdvertType): Promise<void> {
    const { loading, cachedTime } = this;
    const { eventLogger, playSession } = quarvel;
    if (!this.inited || loading.has(type) || cachedTime.has(type)) return;
    loading.add(type);
    const retry = (error: unknown) => {
      console.log(`Ads: loading a ${type} advert failed`, error);
      setTimeout(() => this.cacheNextAd(type), RETRY_INTERVAL);
      return false;
    };
    // In an async function, an exception of the SDK becomes a rejection.
    const load = async () => this.plugin.load(type);
    const isLoaded = await withTimeLimit(load(), LONGEST_LOAD).catch(retry);
    loading.delete(type);
    if (isLoaded) cachedTime.set(type, Date.now());
    this.notifyLoaderState(type, isLoaded ? 1 : 0);
    if (isLoaded) {
      eventLogger.logEvent(`ad_ready_${type}`);
      playSession.set(`ad_ready_${type}`, true);
    }
    if (type === 'rewarded') run(this.onLoadListeners);
  }

  // ——— Showing ———

  private async play(type: AdvertType, onWatched = noop): Promise<void> {
    const { plugin } = this;
    const onEnd = () => {
      quarvel.audio.unmute();
      run(this.onEndPlayListeners[type]);
      if (type === 'rewarded') run(this.onLoadListeners);
      this.cacheNextAd(type);
    };
    const onPay = () => this.onReward(onWatched);
    const advert = new RunningAdvert({ paysWhileShown: plugin.paysWhileShown, onEnd, onPay });
    this.lastAdvert = advert;
    let hasStarted = false;
    const onStart = once(() => {
      hasStarted = true;
      if (!advert.hasEnded) this.onStart(type);
    });
    const onReward = () => type === 'rewarded' && advert.earn();
    this.forget(type);
    const show = async () => plugin.show(type, { onStart, onReward });
    const showing = show();
    if (!plugin.loadAfterPlay) this.cacheNextAd(type);
    const fail = (error: unknown) => {
      console.log(`Ads: showing a ${type} advert failed`, error);
      return false;
    };
    const wasShown = await showing.then(() => hasStarted, fail);
    advert.end();
    // The platform had no advert after all.
    if (type === 'rewarded' && !wasShown && !advert.isEarned) this.warnUnavailable();
  }

  private onStart(type: AdvertType): void {
    quarvel.audio.mute();
    quarvel.eventLogger.logEvent(`ad_start_${type}`);
    if (type === 'interstitial') this.countAdvert(type);
    run(this.onStartPlayListeners[type]);
  }

  private onReward(onWatched: () => void): void {
    // The last touch was before the advert, and changes of a hidden page don't count as progress by themselves.
    playerActivity.notePlaying();
    quarvel.user.incProgressCompare();
    quarvel.eventLogger.logEvent('ad_finish_rewarded');
    quarvel.playSession.inc('rewarded_watched');
    this.countAdvert('rewarded');
    onWatched();
    run(this.onRewardListeners);
  }

  private forget(type: AdvertType): void {
    this.cachedTime.delete(type);
    this.notifyLoaderState(type, 0);
  }

  private notifyLoaderState(type: AdvertType, state: 0 | 1): void {
    for (const listener of Object.values(this.onChangeLoaderStateListeners[type])) listener(state);
  }

  private countAdvert(type: AdvertType): void {
    this.lastShown[type] = Date.now();
    DataLoader.save(DataLoaderTypes.REWARDED_ADS_MANAGER, this.lastShown);
    quarvel.dailyTasks.addProgress(dailyTaskTypes.WATCH_ADS);
  }
}

function run(listeners: Listeners): void {
  for (const listener of Object.values(listeners)) listener();
}
