import { EventEmitter } from '../core/EventEmitter';
import { isInsideIosApp } from '../core/platform/nativeBridges';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { GameBase } from '../levels/game/GameBase';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';

/** Spending class (see `StorePaymentsHistory`) above which players get no offers. */
const LAST_SPENDING_CLASS = 2;
const STAGE_PRIORITY = 1001;
/** Time in which the figure leaves before the advert starts, in milliseconds. */
const LEAVE_TIME = 1000;
const LONGEST_PAUSE = '10 minutes';

/** Pauses after a reward and after the start of any rewarded advert, and the time between two checks. */
function getIntervals() {
  const { config, flags } = quarvel;
  if (config.debugMode) return { reward: '30 seconds', play: '30 seconds', check: '1 second' };
  const reward = flags.videoAdsMainMonetization ? '5 minutes' : LONGEST_PAUSE;
  return { reward, play: '1 minute', check: '30 seconds' };
}

export type FlyingHintEvents = Record<'enable' | 'disable' | 'activate', []>;

/**
 * Offers a reward, such as a hint, for a rewarded advert during a level. A game switches it on by creating it with its
 * reward, and by adding a `FlyingHintView` to its scene, whose `BUNDLES` must name "flyinghint".
 */
export class FlyingHint extends EventEmitter<FlyingHintEvents> {
  enabled = false;
  private ready = false;

  static IsAvailable(): boolean {
    const { rewardedAdsManager, user, paymentsHistory } = quarvel;
    return (
      rewardedAdsManager.IsEnabled &&
      user.checkAvailable(rewardedAdsManager.AVAILABLE) &&
      paymentsHistory.classify() <= LAST_SPENDING_CLASS
    );
  }

  constructor(
    private readonly game: GameBase,
    private readonly onReward: () => void,
  ) {
    super();
    game.counter.registerStage(STAGE_PRIORITY, () => this.ready && this.enable());
    if (!FlyingHint.IsAvailable()) return;
    setTimeout(() => this.checkIfReady(), parseInterval('10 seconds'));
    const { onStartPlayListeners, onEndPlayListeners } = quarvel.rewardedAdsManager;
    const startPlay = () => this.startPlay();
    onStartPlayListeners.rewarded.adicon = startPlay;
    // On iOS the page is frozen while the advert is shown.
    if (isInsideIosApp()) onEndPlayListeners.rewarded.adicon = startPlay;
  }

  onClick(): void {
    if (!this.enabled) return;
    this.trigger('activate');
    this.game.counter.setTimeout(() => this.playAds(), LEAVE_TIME);
  }

  /** Without adverts, the player gets the reward at once. */
  private playAds(): void {
    const { rewardedAdsManager } = quarvel;
    const reward = () => {
      this.pause(getIntervals().reward);
      quarvel.eventLogger.logEvent('rewarded_hint_1');
      this.onReward();
    };
    if (rewardedAdsManager.IsEnabled) rewardedAdsManager.playRewarded(reward);
    else reward();
  }

  private checkIfReady(): void {
    const { game } = this;
    if (levels.currentGame !== game || this.ready) return;
    const pauseLeft = (read.time(DataLoader.load(DataLoaderTypes.AD_ICON)) ?? 0) - Date.now();
    // A longer pause was stored while the device's clock was wrong.
    const isPaused = pauseLeft > 0 && pauseLeft <= parseInterval(LONGEST_PAUSE);
    this.ready = !isPaused && quarvel.rewardedAdsManager.isAvailable('rewarded');
    if (!this.ready) setTimeout(() => this.checkIfReady(), parseInterval(getIntervals().check));
    else if (!game.counter.isActive()) this.enable();
  }

  private enable(): void {
    if (this.enabled || quarvel.metha.isFocused()) return;
    this.enabled = true;
    this.trigger('enable');
  }

  /** Every rewarded advert of the game delays the next offer. */
  private startPlay(): void {
    if (!this.enabled) return;
    this.pause(getIntervals().play);
    this.ready = false;
    this.enabled = false;
    this.trigger('disable');
    this.checkIfReady();
  }

  private pause(interval: string): void {
    DataLoader.save(DataLoaderTypes.AD_ICON, Date.now() + parseInterval(interval));
  }
}
