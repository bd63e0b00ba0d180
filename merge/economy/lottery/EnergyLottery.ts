import { noop } from '../../../framework/core/noop';
import { RandomGenerator } from '../../../framework/core/Random';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { checkAvailable } from '../../../framework/data/checkAvailable';
import { quarvel } from '../../../framework/quarvel';
import { getGame } from '../../model/Game';

const readRecord = read.record({
  refreshTime: read.time,
  roundTime: read.time,
  seed: read.whole(0),
  used: read.whole(0),
  swaps: read.text,
  /** Written by old versions only, in place of `refreshTime`. */
  lastRefreshTime: read.time,
});

export interface EnergyLotteryRecord {
  /** When the current board was dealt, in epoch milliseconds. */
  refreshTime: number;
  /** When the last crate was opened, in epoch milliseconds; 0 before the first one. */
  roundTime: number;
  /** Seed of the current board. */
  seed: number;
  /** Bit i is set when crate i is open. */
  used: number;
  /** Pairs of crates whose contents were swapped after the deal, one digit for each crate. */
  swaps?: string;
}

/**
 * A board of nine closed crates with energy. The player may open one every three hours, and each day brings a new
 * board. The seed alone decides what each crate holds, so reloading the page doesn't deal again.
 */
export class EnergyLottery {
  static readonly LOTS: readonly number[] = [30, 35, 40, 45, 50, 55, 60, 65, 100];
  static readonly MAX_VALUE = Math.max(...EnergyLottery.LOTS);
  /** Value of `used` when all crates are open. */
  static readonly USED_ALL = (1 << EnergyLottery.LOTS.length) - 1;
  /** Levels count from 0. */
  static readonly AVAILABLE = { level: 4 };

  /** Called when `isReady` may have changed; the energy counter shows it. */
  onLotteryStatusChanged: () => void = noop;

  private refreshTime: number;
  private roundTime: number;
  private seed: number;
  private used: number;
  private swaps: number[];
  /** Energy in each crate; dealt on first use. */
  private lots?: number[];
  private ready = false;
  private timeout?: LongTimeout;

  constructor(record?: unknown) {
    const stored = readRecord(record) ?? {};
    const { refreshTime = 0, roundTime = 0, seed = 0, used = 0, swaps = '', lastRefreshTime } = stored;
    this.refreshTime = readStart(refreshTime);
    // Players with an old record have opened their first crate already: only the very first one always holds the most.
    this.roundTime = lastRefreshTime !== undefined && roundTime === 0 ? 1 : readStart(roundTime);
    this.seed = seed;
    this.used = used & EnergyLottery.USED_ALL;
    this.swaps = [...swaps].map(Number).filter((place) => place < EnergyLottery.LOTS.length);
    this.update();
  }

  save(): EnergyLotteryRecord {
    const { refreshTime, roundTime, seed, used, swaps } = this;
    return { refreshTime, roundTime, seed, used, ...(swaps.length > 0 && { swaps: swaps.join('') }) };
  }

  clear(): void {
    cancelTimer(this.timeout);
  }

  onChangeGameLevel(): void {
    this.update();
  }

  // ——— When a crate may be opened ———

  isAvailable(): boolean {
    return checkAvailable(EnergyLottery.AVAILABLE);
  }

  isReady(): boolean {
    return this.ready && this.isAvailable();
  }

  /** Returns the milliseconds until the next crate may be opened. When all are open, that is the next board. */
  getTimeLeft(): number {
    const round = calcTimeLeft(this.roundTime, parseInterval(quarvel.config.debugMode ? '30 seconds' : '3 hours'));
    return this.used === EnergyLottery.USED_ALL ? Math.max(round, this.getDayLeft()) : round;
  }

  /** Returns the milliseconds until the next board. */
  private getDayLeft(): number {
    return calcTimeLeft(this.refreshTime, parseInterval(quarvel.config.debugMode ? '5 minutes' : '24 hours'));
  }

  private update(): void {
    this.clear();
    const left = this.getTimeLeft();
    const ready = left === 0 && this.isAvailable();
    if (ready !== this.ready) {
      this.ready = ready;
      this.onLotteryStatusChanged();
    }
    const end = Date.now() + left;
    if (left > 0) this.timeout = new LongTimeout(() => this.finishWait(end), left);
  }

  /** Ends a wait. If the device's clock was set back meanwhile, the stored times move by the same amount. */
  private finishWait(end: number): void {
    const setBack = end - Date.now();
    if (setBack > 0) {
      this.refreshTime -= setBack;
      this.roundTime -= setBack;
      getGame().storeSave();
    }
    this.update();
  }

  // ——— The board ———

  /** Deals a new board when the current one is a day old. Called when the lottery's window opens. */
  initializeLots(): void {
    if (this.getDayLeft() === 0) this.refresh();
  }

  getLot(place: number): number {
    return this.board[place]!;
  }

  isUsed(place: number): boolean {
    return (this.used & (1 << place)) !== 0;
  }

  /**
   * Opens a crate and returns its energy, which the caller must pay; undefined when the crate may not be opened. The
   * first crate that a player ever opens always holds the most.
   */
  useLot(place: number): number | undefined {
    if (this.isUsed(place) || !this.isReady()) return undefined;
    const best = this.board.indexOf(EnergyLottery.MAX_VALUE);
    if (this.roundTime === 0 && best !== place) {
      this.swaps = [place, best];
      this.lots = undefined;
    }
    this.used |= 1 << place;
    this.roundTime = Date.now();
    getGame().storeSave();
    this.update();
    return this.getLot(place);
  }

  private get board(): readonly number[] {
    this.lots ??= this.deal();
    return this.lots;
  }

  /** Ends the wait for the next crate. */
  refreshRound(): void {
    this.roundTime = 1;
    getGame().storeSave();
    this.update();
  }

  private refresh(): void {
    this.refreshTime = Date.now();
    this.used = 0;
    this.seed += 1;
    this.swaps = [];
    this.lots = undefined;
    getGame().storeSave();
  }

  private deal(): number[] {
    const dice = new RandomGenerator();
    dice.seed(this.seed);
    const lots = dice.shuffle(EnergyLottery.LOTS);
    const { swaps } = this;
    for (let pair = 0; pair + 1 < swaps.length; pair += 2) {
      const [one, other] = [swaps[pair]!, swaps[pair + 1]!];
      [lots[one], lots[other]] = [lots[other]!, lots[one]!];
    }
    return lots;
  }
}
