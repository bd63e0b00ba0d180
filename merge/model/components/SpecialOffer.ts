import { noop } from '../../../framework/core/noop';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, hasPaused } from '../../../framework/core/time/wallClock';
import { DataLoader } from '../../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../Cell';
import { Component } from '../Component';
import { displayOnTap, waitForSqueeze } from '../displayOnTap';
import { getGame } from '../Game';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';

interface OfferKind {
  /** Storage key for the time of the last offer of this type. */
  key: string;
  /** Shortest time between two offers. */
  pause: string;
  duration: string;
  event: string;
}

/** Number of final stages that aren't created by merging items, by family type. */
const unmergeableTop: Partial<Record<string, number>> = { resource: 2, hero: 1 };
const adsLevel = 3;
const rubyStage = 6;

/** Offers the result of a good merge a second time: valuable units for rubies, others for watching an ad. */
export class SpecialOffer extends Component {
  static readonly TYPE_RUBY = 0;
  static readonly TYPE_ADS = 1;

  /** True for the two highest stages that merging items can create. */
  static IsAvailable(unit: Unit): boolean {
    if (hasPreviewSwitch('skipSpecialOffer') || unit.stage < rubyStage) return false;
    if (!mayCome(SpecialOffer.TYPE_RUBY)) return false;
    const topStages = unmergeableTop[unit.getType() ?? ''];
    if (!topStages) return false;
    const end = unit.getFamily().units.length - topStages;
    return unit.stage >= end - 2 && unit.stage < end;
  }

  static IsAvailableForAds(unit: Unit): boolean {
    if (hasPreviewSwitch('skipSpecialOffer') || !quarvel.rewardedAdsManager.isAvailable('rewarded')) return false;
    if (getGame().gameLevel.getLevel() < adsLevel || !mayCome(SpecialOffer.TYPE_ADS)) return false;
    if (unit.getType() === 'resource') return unit.stage >= 2 && unit.stage <= 4;
    return unit.getType() === 'hero' && unit.stage >= 1 && unit.stage <= 3 && !unit.isLast();
  }

  onAppearance: () => void = noop;
  onDestruction: () => void = noop;
  onBuying: () => void = noop;

  readonly prize: Unit;
  readonly type: 0 | 1;
  readonly timeStart = Date.now();
  private readonly timeout: LongTimeout;
  /** Set when the offer is over. */
  private end?: 'taken' | 'gone';

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    const { code, stage } = record.prize!;
    this.prize = this.createUnit({ code, stage });
    this.type = SpecialOffer.IsAvailableForAds(this.prize) ? SpecialOffer.TYPE_ADS : SpecialOffer.TYPE_RUBY;
    this.timeout = new LongTimeout(() => this.reject(), this.duration);
    const { key, event } = kindOf(this.type);
    DataLoader.save(key, this.timeStart);
    quarvel.eventLogger.logEvent(event);
  }

  override clear(): void {
    cancelTimer(this.timeout);
  }

  /** Offers for an ad have a button of their own. */
  override handleClick(): boolean {
    if (this.type === SpecialOffer.TYPE_RUBY && !this.end) {
      displayOnTap(this.unit, {
        focus: 'specialOfferWindow',
        control: 'MenuBarGoldItem',
        actions: [waitForSqueeze, quarvel.metha.showWindow('SpecialOfferWindow', this)],
      });
    }
    return false;
  }

  getTimeLeft(): number {
    return this.end ? 0 : calcTimeLeft(this.timeStart, this.duration);
  }

  getRubyPrice(): number {
    return Math.max(300, 300 + 200 * (this.prize.stage - rubyStage));
  }

  /** Returns false and takes nothing when the offer is over, the island is full or rubies are missing. */
  buy(): boolean {
    const amount = this.getRubyPrice();
    if (this.getTimeLeft() === 0 || !this.findPlace() || !quarvel.user.takeGold(amount)) return false;
    this.accept();
    quarvel.eventLogger.logEvent('special_offer_buy');
    quarvel.eventLogger.logEvent('special_offer_ruby', { amount });
    return true;
  }

  watch(): void {
    quarvel.rewardedAdsManager.loadAndPlay(() => {
      this.accept();
      quarvel.eventLogger.logEvent('special_offer_ads_buy');
    });
  }

  /** Replaces the offer with its unit, once. It also does so when the offer's time ended during the ad. */
  accept(): void {
    if (this.end === 'taken') return;
    this.end = 'taken';
    const place = this.findPlace();
    if (this.game.map.getUnit(this.unit.x, this.unit.y) === this.unit) this.unit.remove(true);
    else this.clear();
    if (place) {
      this.place(this.prize, place.x, place.y);
      this.game.onUnitAvailable(this.prize);
    } else this.game.addUnits(this.prize);
    this.onBuying();
  }

  /** Called when the time is up or the player declines. */
  reject(): void {
    if (this.end) return;
    this.end = 'gone';
    this.onDestruction();
    this.unit.onDestruction();
    this.unit.remove(true);
  }

  private get duration(): number {
    return parseInterval(kindOf(this.type).duration);
  }

  /** Returns the offer's own cell or, if another unit took it, the nearest free one. */
  private findPlace(): Cell | undefined {
    const { map } = this.game;
    const { x, y } = this.unit;
    const occupant = map.getUnit(x, y);
    return occupant && occupant !== this.unit ? map.findEmptySlot(x, y) : { x, y };
  }
}

function kindOf(type: 0 | 1): OfferKind {
  const isDebug = quarvel.config.debugMode;
  return type === SpecialOffer.TYPE_ADS
    ? {
        key: DataLoaderTypes.SPECIAL_OFFER_LAST_ADS_TIME,
        pause: '1 minute',
        duration: '1 minute',
        event: 'special_offer_ads_count',
      }
    : {
        key: DataLoaderTypes.SPECIAL_OFFER_LAST_TIME,
        pause: isDebug ? '10 seconds' : '24 hours',
        duration: isDebug ? '30 seconds' : '5 minutes',
        event: 'special_offer_count',
      };
}

function mayCome(type: 0 | 1): boolean {
  const { key, pause } = kindOf(type);
  return hasPaused(DataLoader.load(key), parseInterval(pause));
}
