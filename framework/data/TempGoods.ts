import { read } from '../core/read';
import { calcTimeLeft } from '../core/time/wallClock';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

interface TempGood {
  buyTime: number;
  actionTime: number;
  /** 1 after the player was offered to buy the good again. */
  fpShowed: 0 | 1;
  /** End of the previous purchase. */
  lastEnd?: number;
  /**
   * Set when the purchase time was in the future because of a wrong clock (see `correctTimes`): the original time, and
   * the duration that was added instead.
   */
  corrected?: { buyTime: number; added: number };
}

const readGood = read.record(
  {
    buyTime: read.time,
    actionTime: read.time,
    fpShowed: read.oneOf(0, 1),
    lastEnd: read.time,
    corrected: read.record({ buyTime: read.time, added: read.time }, 'buyTime', 'added'),
  },
  'buyTime',
  'actionTime',
);
const readGoods = read.table<TempGood>((good) => {
  const record = readGood(good);
  return record && { fpShowed: 0, ...record };
});

/** Goods that the player owns for a limited time, by type. */
export class TempGoods {
  static readonly UNLIMITED_LIVES = 1;

  private currentGooods: Record<number, TempGood>;

  constructor() {
    this.currentGooods = readGoods(DataLoader.load(DataLoaderTypes.TEMP_GOODS)) ?? {};
    this.correctTimes();
  }

  /** Buying a good that is still running extends it. */
  buyGood(type: number, milliseconds: number): void {
    const good = this.currentGooods[type];
    if (good && this.checkGoodBuyed(type)) good.actionTime += milliseconds;
    else {
      const lastEnd = good && good.buyTime + good.actionTime;
      this.currentGooods[type] = { buyTime: Date.now(), actionTime: milliseconds, fpShowed: 0, lastEnd };
    }
    this.save();
  }

  goodLeftTime(type: number): number {
    const good = this.currentGooods[type];
    return good ? calcTimeLeft(good.buyTime, good.actionTime) : 0;
  }

  checkGoodBuyed(type: number): boolean {
    return this.goodLeftTime(type) > 0;
  }

  resetGood(type: number): void {
    delete this.currentGooods[type];
    this.save();
  }

  reset(): void {
    this.updateInfo({});
  }

  /** Offers to buy an ended good again, once for each purchase. */
  displayPromotionOnFinish(): void {
    const { flags, payments } = quarvel;
    // A build can leave the product out.
    if (flags.nopayments || !payments.isProductExists('unlimitedLives')) return;
    const ended = Object.entries(this.currentGooods).find(
      ([type, { fpShowed }]) => !fpShowed && !this.checkGoodBuyed(Number(type)),
    );
    if (ended) this.showPromotion(Number(ended[0]));
  }

  showPromotion(type: number): void {
    const { metha } = quarvel;
    metha.display({
      focus: 'TempGoodFinishWindow',
      action: (next) => {
        this.currentGooods[type]!.fpShowed = 1;
        this.save();
        metha.showWindow('TempGoodFinishWindow', type)(next);
      },
    });
  }

  getInfo(): Record<number, TempGood> {
    return this.currentGooods;
  }

  updateInfo(goods: Record<number, TempGood>, fromServer = false): void {
    this.currentGooods = readGoods(goods) ?? this.currentGooods;
    this.save(fromServer);
    this.correctTimes();
  }

  /**
   * A purchase in the future means that the device's clock was ahead then, or is behind now. The good starts now,
   * extended by the time left of the previous purchase. Undone once the original time has come: then the clock was
   * behind.
   */
  private correctTimes(): void {
    const now = Date.now();
    const before = JSON.stringify(this.currentGooods);
    for (const good of Object.values(this.currentGooods)) {
      const { corrected } = good;
      const hasEnded = good.buyTime + good.actionTime <= now;
      if (corrected && corrected.buyTime <= now) {
        good.buyTime = corrected.buyTime;
        good.actionTime -= corrected.added;
      }
      if (corrected && (corrected.buyTime <= now || hasEnded)) delete good.corrected;
      if (good.buyTime <= now) continue;
      const added = corrected ? 0 : Math.max(0, (good.lastEnd ?? 0) - now);
      good.corrected ??= { buyTime: good.buyTime, added };
      good.buyTime = now;
      good.actionTime += added;
    }
    if (JSON.stringify(this.currentGooods) !== before) this.save(true);
  }

  save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.TEMP_GOODS, this.currentGooods);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('tempgoods');
  }
}
