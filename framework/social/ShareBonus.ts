import { noop } from '../core/noop';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';
import { cycleShareData } from './cycleShareData';
import { isShareRewardAvailable } from './isShareRewardAvailable';
import { createShareResult, postShare } from './postShare';
import type { ShareRow, ShareType } from './SHARES';
import { shareStorageKey } from './shareStorageKey';

/** Gold for sharing the game on one occasion. Ads and shares have separate intervals. */
export class ShareBonus {
  readonly id: string;
  readonly type: ShareType;
  /** 0 when the player can share but earns nothing. */
  readonly bonus: number;
  /** Called after the gold was added. */
  takeBonusListener: () => void = noop;
  private readonly interval: number;
  private storageKey: string;

  constructor({ id, bonus, interval, type, isRewardedVideo, startAvailable = false }: ShareRow) {
    this.id = id;
    this.interval = parseInterval(interval);
    this.storageKey = this.initStorageKey(id, startAvailable);
    const withVideo = isRewardedVideo && quarvel.rewardedAdsManager.isAvailable('rewarded');
    const shareKey = this.storageKey;
    if (withVideo) this.storageKey = this.initStorageKey(`${id}_video`, startAvailable);
    const isVideo = withVideo && this.isReady();
    if (!isVideo) this.storageKey = shareKey;
    this.type = isVideo ? 'video' : type;
    this.bonus = isVideo || isShareRewardAvailable() ? bonus : 0;
  }

  isReady(): boolean {
    return (read.time(DataLoader.load(this.storageKey)) ?? 0) + this.interval <= Date.now();
  }

  /** Starts the share or the ad. Calls back once, and only after it has succeeded. */
  takeBonus(onTaken: () => void, toReplace?: Record<string, unknown>): void {
    const { id: shareId } = this;
    const pay = () => {
      this.payBonus();
      onTaken();
    };
    if (this.type === 'video') this.watchAd(pay);
    else if (this.type === 'dialog') postShare({ shareId, toReplace }, pay);
    else quarvel.social.checkConnection(() => this.askFriends(pay, toReplace));
  }

  /** The occasion's texts name the friends, by their ids. */
  private askFriends(onAsked: () => void, toReplace?: Record<string, unknown>): void {
    const {
      to = '',
      title = '',
      message = '',
    }: Record<string, string | undefined> = {
      ...cycleShareData(this.id, toReplace),
    };
    quarvel.social.request({ to: to.split(','), title, message }, createShareResult(this.id, onAsked));
  }

  private watchAd(onWatched: () => void): void {
    quarvel.rewardedAdsManager.playRewarded(() => {
      onWatched();
      quarvel.eventLogger.logEvent('rewarded_share_1');
    });
  }

  private payBonus(): void {
    const { bonus } = this;
    const { eventLogger, user } = quarvel;
    DataLoader.save(this.storageKey, Date.now());
    if (!bonus) return;
    eventLogger.logEvent('reward_received', { amount: bonus });
    user.setGold(user.gold + bonus);
    this.takeBonusListener();
  }

  /** Starts the interval when this bonus is offered for the first time. */
  private initStorageKey(name: string, startAvailable: boolean): string {
    const key = shareStorageKey(name);
    if (read.time(DataLoader.load(key)) === undefined) DataLoader.save(key, startAvailable ? 0 : Date.now());
    return key;
  }
}
