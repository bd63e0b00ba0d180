import { noop } from '../core/noop';
import { read } from '../core/read';
import { cancelTimer } from '../core/time/cancelTimer';
import { LongTimeout } from '../core/time/LongTimeout';
import { parseInterval } from '../core/time/parseInterval';
import { timeredThrottle } from '../core/time/timeredThrottle';
import { calcTimeLeft, readStart } from '../core/time/wallClock';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import { missionTypes } from './missionTypes';
import { TempGoods } from './TempGoods';

interface LivesRecord {
  amount: number;
  /** Start of the current unit's refill. `whenStart` is the older name. */
  ws?: number;
  whenStart?: number;
  max?: number;
}

const readRecord = read.record({ amount: read.amount, ws: read.time, whenStart: read.time, max: read.whole(1) });

/** Refill time of the whole counter in debug mode, in milliseconds. */
const DEBUG_REFILL = 60_000;

/**
 * The player's energy, or lives in level games. It refills one unit at a time by the wall clock, also while the game is
 * closed. Rewards may exceed the maximum.
 */
export class Lives {
  readonly onChangeAmountListeners: Record<string, () => void> = {};
  onStartRegenerateListener: () => void = noop;
  onBuyUnlimitedLivesListener: () => void = noop;
  /** Points at the energy counter. Returns true when the counter is visible. */
  onShowIconForceListener: (force: ForceConfig) => boolean = () => false;

  amount = 0;
  /** Refilling stops at this amount. In the merge game it grows with the player's level. */
  maxAmount = quarvel.config.maxLives ?? 5;
  /** Refill time of one unit, in milliseconds. */
  readonly step: number;

  /** True until the first `setMaxAmount` of a new player, which fills the counter. */
  private isNew = false;
  private whenStart?: number;
  private finishRegenerateTimeout?: LongTimeout;

  constructor() {
    const { debugMode, type } = quarvel.config;
    this.step = debugMode
      ? DEBUG_REFILL / this.maxAmount
      : parseInterval(type === 'merge' ? '3 minutes' : '30 minutes');
    this.loadData(DataLoader.load(DataLoaderTypes.LIVES));
    if (this.isNew) this.save();
    this.processRegenerateState();
  }

  isEmpty(): boolean {
    return this.amount === 0 && !this.isUnlimited();
  }

  isFull(): boolean {
    return this.amount >= this.maxAmount || this.isUnlimited();
  }

  canTake(amount: number): boolean {
    return this.amount >= amount;
  }

  /** Takes one unit. */
  take(silent = false): void {
    if (quarvel.config.editorMode) return;
    if (this.amount > 0) this.setAmount(this.amount - 1, silent);
  }

  /** Adds energy that the player has bought or won. Unlike refilled energy, it makes this copy of the progress newer. */
  give(amount = 1, silent = false): void {
    quarvel.user.incProgressCompare();
    this.setAmount(this.amount + amount, silent);
  }

  /** A silent change calls no listeners; call `runListeners` later. */
  setAmount(wanted: number, silent = false): void {
    const amount = Math.max(0, wanted);
    const spent = this.amount - amount;
    // A full counter isn't refilling: the interval starts with this change.
    if (this.amount >= this.maxAmount) this.whenStart = undefined;
    if (spent !== 0) {
      this.amount = amount;
      this.save();
      if (!silent) this.runListeners();
    }
    if (spent > 0) quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_FEAST)?.update(spent);
    this.processRegenerateState(silent);
  }

  setMaxAmount(amount: number): void {
    this.maxAmount = amount;
    if (this.isNew) this.amount = amount;
    this.isNew = false;
    this.save();
    this.runListeners();
    this.processRegenerateState();
  }

  reset(): void {
    this.amount = this.maxAmount;
    this.whenStart = undefined;
    this.processRegenerateState();
    this.save();
  }

  runListeners(): void {
    for (const listener of Object.values(this.onChangeAmountListeners)) listener();
  }

  // ——— Refilling ———

  isRegenerateRunning(): boolean {
    return this.finishRegenerateTimeout !== undefined;
  }

  /** Returns the milliseconds until the next unit: at most one step, even after a change of the clock. */
  calcTimeLeft(): number {
    return calcTimeLeft(this.whenStart ?? Date.now(), this.step);
  }

  /** Adds the units that refilled since the last call and starts the timer for the next one. */
  processRegenerateState(silent = false): void {
    this.stopRegenerateTimeout();
    const before = { amount: this.amount, whenStart: this.whenStart };
    if (this.whenStart !== undefined) {
      this.whenStart = readStart(this.whenStart);
      const grown = Math.floor((Date.now() - this.whenStart) / this.step);
      const gained = Math.max(0, Math.min(grown, this.maxAmount - this.amount));
      this.amount += gained;
      this.whenStart += gained * this.step;
    }
    if (this.amount >= this.maxAmount) this.whenStart = undefined;
    else this.whenStart ??= Date.now();
    const isQuiet = silent || this.isUnlimited();
    if (this.amount !== before.amount && !isQuiet) this.runListeners();
    if (this.amount < this.maxAmount) this.startRegenerateTimeout(isQuiet);
    if (this.amount !== before.amount || this.whenStart !== before.whenStart) this.save();
    this.processLocalPushes();
  }

  private startRegenerateTimeout(quiet: boolean): void {
    this.finishRegenerateTimeout = new LongTimeout(() => this.growUnit(), this.calcTimeLeft());
    if (!quiet) this.onStartRegenerateListener();
  }

  /** Adds a unit even if the clock was set back while the timer was running. */
  private growUnit(): void {
    this.whenStart = Math.min(this.whenStart!, Date.now() - this.step);
    this.processRegenerateState();
  }

  private stopRegenerateTimeout(): void {
    cancelTimer(this.finishRegenerateTimeout);
    this.finishRegenerateTimeout = undefined;
  }

  private readonly processLocalPushes = timeredThrottle(parseInterval('1 minute'), () => this.scheduleReminder());

  /** Schedules the reminder for a full counter. */
  scheduleReminder(): void {
    const { localPushes } = quarvel;
    if (!localPushes) return;
    const missing = this.maxAmount - this.amount;
    if (missing <= 0 || this.isUnlimited()) localPushes.cancelPush('LIVES');
    else localPushes.sendPush('LIVES', this.step * (missing - 1) + this.calcTimeLeft());
  }

  /** True while levels and jobs cost nothing. */
  isUnlimited(): boolean {
    return quarvel.tempGoods.checkGoodBuyed(TempGoods.UNLIMITED_LIVES);
  }

  // ——— The record ———

  getInfo(): LivesRecord {
    const { amount, whenStart, maxAmount } = this;
    return { amount, ws: whenStart, ...(quarvel.config.type === 'merge' && { max: maxAmount }) };
  }

  updateInfo(record: LivesRecord, fromServer = false): void {
    if (readRecord(record)?.amount === undefined) return;
    this.loadData(record);
    this.processRegenerateState();
    this.save(fromServer);
  }

  save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.LIVES, this.getInfo());
    if (!fromServer) quarvel.synchronizer.addUpdateTask('lives');
  }

  private loadData(record: unknown): void {
    const { amount, ws, whenStart, max } = readRecord(record) ?? {};
    this.isNew = amount === undefined;
    this.maxAmount = max ?? this.maxAmount;
    this.amount = amount ?? this.maxAmount;
    this.whenStart = ws ?? whenStart;
  }
}
