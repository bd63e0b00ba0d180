import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { hasPaused } from '../core/time/wallClock';
import type { AvailabilityRule } from '../data/checkAvailable';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { getRewardsConfig } from '../data/rewards/getRewardsConfig';
import { quarvel } from '../quarvel';
import { findMoneyProduct, MoneyProducts } from '../store/MoneyProducts';
import { type Pack, PackManager } from './PackManager';

interface Stage {
  /** False for a pack that isn't sold now; the next one follows. Debug mode sells it. */
  active?: boolean;
  product: string;
  available: AvailabilityRule;
  /** The merge game has no episodes; its level is the player's own. */
  merge: AvailabilityRule;
}

const PACK_NAME = 'starterPack';
const stages: Stage[] = [
  { product: 'starterPack0', available: { episode: 1, level: 5 }, merge: { episode: 0, level: 4 } },
  { product: 'starterPack', available: { episode: 2, level: 5 }, merge: { episode: 0, level: 6 } },
  { product: 'starterPack2', available: { episode: 3, level: 5 }, merge: { episode: 0, level: 8 } },
];
const NEVER = -1;

const readRecord = read.record({ whenBuy: read.time, used: read.whole(0, stages.length) });

/** Offers three packs one after the other, each once the player has come far enough. */
export class StorePackManager extends PackManager {
  /** Time between buying a pack and the offer of the next one. */
  private readonly nextStageInterval = parseInterval(quarvel.config.debugMode ? '10 seconds' : '1 day');
  /** Number of packs bought. */
  private used: number;
  private whenBuy: number;

  /** With `reset`, the series begins again. */
  constructor(reset = false) {
    super();
    const { used = 0, whenBuy = NEVER } = (!reset && readRecord(DataLoader.load(DataLoaderTypes.PACK))) || {};
    this.used = used;
    // A clock that was wrong during the purchase must not delay the next pack for years.
    this.whenBuy = whenBuy < Date.now() ? whenBuy : NEVER;
    const rewards = getRewardsConfig().Packs;
    stages.forEach(({ product }, stage) => {
      const row = MoneyProducts[product];
      if (row) Object.assign(row, { reward: rewards[stage], onBought: () => this.onBuyPack(stage) });
    });
    if (reset) this.save();
  }

  override get(): Pack | undefined {
    const { debugMode } = quarvel.config;
    const stage = stages.findIndex(({ active = true }, index) => index >= this.used && (active || debugMode));
    const product = stages[stage] && findMoneyProduct(stages[stage].product);
    return product && { stage, id: PACK_NAME, product };
  }

  override isAvailable(): boolean {
    const pack = this.get();
    if (!pack || quarvel.flags.nopayments) return false;
    const { merge, available } = stages[pack.stage]!;
    if (!hasPaused(this.whenBuy, this.nextStageInterval)) return false;
    return quarvel.user.checkAvailable(quarvel.config.type === 'merge' ? merge : available);
  }

  /** A pack can also arrive late, after the server has counted it. */
  private onBuyPack(stage: number): void {
    this.used = Math.max(this.used, stage + 1);
    this.whenBuy = Date.now();
    this.save();
    quarvel.sideBar.resetByClassName('PackIcon');
  }

  override getInfo(): { used: number } {
    return { used: this.used };
  }

  override updateInfo(info: { used: number }): void {
    this.used = readRecord(info)?.used ?? this.used;
    this.save(false);
  }

  private save(announce = true): void {
    DataLoader.save(DataLoaderTypes.PACK, { whenBuy: this.whenBuy, used: this.used });
    if (announce) quarvel.synchronizer.addUpdateTask('packs');
  }
}
