import { read } from '../../../core/read';
import { parseInterval } from '../../../core/time/parseInterval';
import { DataLoader } from '../../../data/DataLoader';
import { DataLoaderTypes } from '../../../data/DataLoaderTypes';
import { calcPaidReward } from '../../../data/rewards/calcPaidReward';
import { receiveReward } from '../../../data/rewards/receiveReward';
import { quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

const CHECK_INTERVAL_MS = parseInterval('10 seconds');

/** Pays gold for an advert. Visible when an advert is loaded and the pause after the last one is over. */
export class RewardedVideoToolbarItem extends ToolbarItem {
  static readonly REWARD = { gold: 10 };

  /** Pauses after a reward, and after any rewarded advert. */
  private readonly interval = parseInterval(quarvel.config.debugMode ? '20 seconds' : '5 minutes');
  private readonly startPlayInterval = parseInterval(quarvel.config.debugMode ? '10 seconds' : '1 minute');

  constructor() {
    super(ToolbarItem.REWARDED_VIDEO);
    const { onStartPlayListeners, onEndPlayListeners } = quarvel.rewardedAdsManager;
    const onPlay = () => this.pause(this.startPlayInterval);
    onStartPlayListeners.rewarded.toolbar = onPlay;
    onEndPlayListeners.rewarded.toolbar = onPlay;
    this.resetEnabled();
    setInterval(() => this.resetEnabled(), CHECK_INTERVAL_MS);
  }

  /** Between two checks, an advert can expire and a payment can change the flags. */
  override isVisible(): boolean {
    return super.isVisible() && !quarvel.flags.almostNoAds && quarvel.rewardedAdsManager.isAvailable('rewarded');
  }

  override onClick(): void {
    if (this.isAvailable()) quarvel.rewardedAdsManager.playRewarded(() => this.reward());
  }

  private isAvailable(): boolean {
    return this.getPauseEnd() < Date.now() && quarvel.rewardedAdsManager.isAvailable('rewarded');
  }

  private resetEnabled(): void {
    const isAvailable = !quarvel.flags.almostNoAds && this.isAvailable();
    const isNew = isAvailable && !this.enabled;
    this.setEnabled(isAvailable);
    if (isNew) this.mark();
  }

  /** Pays at once, so that a page that closes before the window loses nothing. */
  private reward(): void {
    const { metha, eventLogger } = quarvel;
    const reward = calcPaidReward(RewardedVideoToolbarItem.REWARD);
    receiveReward(reward);
    const callback = () => eventLogger.logEvent('rewarded_toolbar_window_close');
    this.pause(this.interval);
    eventLogger.logEvent('rewarded_toolbar_1');
    metha.displayWhenFreeFocus({
      focus: 'RewardedAdToolbarReward',
      action: (next) => {
        eventLogger.logEvent('rewarded_toolbar_window_show');
        metha.showWindow('RewardWindow', { reward, isPaid: true, callback })(next);
      },
    });
  }

  /**
   * Hides the button for this time, in milliseconds. Never shortens a running pause: the short one after an advert is
   * requested after the long one of its reward.
   */
  private pause(duration: number): void {
    DataLoader.save(DataLoaderTypes.REWARDED_TOOLBAR, Math.max(this.getPauseEnd(), Date.now() + duration));
    this.resetEnabled();
  }

  /** Ignores a stored time too far in the future: the device's clock was wrong when it was saved. */
  private getPauseEnd(): number {
    const end = read.number()(DataLoader.load(DataLoaderTypes.REWARDED_TOOLBAR)) ?? 0;
    return end > Date.now() + this.interval ? 0 : end;
  }
}
