import { noop } from '../../../framework/core/noop';
import { type Reader, read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { Buildable } from '../../model/components/Buildable';
import { Mineable } from '../../model/components/Mineable';
import { atOnce, type WhenSeen } from '../../model/DeferredEffects';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { speedUpBonus } from './speedUpBonus';
import type { Workers } from './Workers';

/** Stored job of a worker. Its times are epoch milliseconds, so the job goes on while the game is closed. */
export interface JobRecord {
  /** Cell of the unit being built or mined. */
  unit: Cell;
  start: number;
  duration: number;
}

export const readJob: Reader<JobRecord> = read.record(
  { unit: read.record({ x: read.whole(0), y: read.whole(0) }, 'x', 'y'), start: read.time, duration: read.time },
  'unit',
  'start',
  'duration',
);

/** A worker does one job at a time: it builds a building, or does one mining task. */
export class Worker {
  /** Shortest duration of a job, which leaves time for its animation. */
  static readonly MINING_ANIMATION_TIME = 3000;

  onRemove: () => void = noop;
  onStartBuilding: (building: Buildable) => void = noop;
  onCompleteBuilding: (building: Buildable) => void = noop;
  onStartMining: (mine: Mineable) => void = noop;
  onCompleteMining: (mine: Mineable) => void = noop;
  onClear: () => void = noop;
  /** Shows the saved time running off the clock and calls `finish` at the end. */
  onShowSpeedUp: (unit: Unit, milliseconds: number, finish: () => void) => void = (_unit, _ms, finish) => finish();

  /** Unit being built or mined; undefined for a free worker. */
  unit?: Unit;
  start?: number;
  duration?: number;
  /** Set while the worker offers to shorten its job for an ad. */
  bonus?: { timeout: LongTimeout };
  speedupInProgress = false;
  /** Milliseconds saved by a speed-up whose animation hasn't ended. */
  private savedTime = 0;
  private timeout?: LongTimeout;

  /** @param job the stored job; `run` resumes it once the map is loaded. */
  constructor(private job?: JobRecord | null) {}

  save(): JobRecord | null {
    if (!this.unit) return this.job ?? null;
    const { x, y } = this.unit;
    return { unit: { x, y }, start: this.start! - this.savedTime, duration: this.duration! };
  }

  /** Resumes the stored job, or drops it when its unit has gone. */
  run(): void {
    if (!this.job) return;
    const { unit: cell, duration, start } = this.job;
    this.job = undefined;
    const unit = this.game.map.getUnit(cell.x, cell.y);
    if (!unit || !this.assign(unit, duration, start)) this.clearAssignment();
  }

  isBusy(): boolean {
    return !!this.unit;
  }

  /** A worker whose stored job hasn't been resumed is neither busy nor free. */
  isFree(): boolean {
    return !this.unit && !this.job;
  }

  /** Starts a job. Returns false when there is nothing to do or another worker does it. */
  assign(unit: Unit, duration: number, start?: number): boolean {
    this.completeAssignment();
    const mine = unit.findComponent(Mineable);
    const building = unit.findComponent(Buildable);
    if (!mine && !building) return false;
    if ((building && this.workers.findInstantAssigned(building)) || this.workers.findAssigned(unit)) return false;

    this.unit = unit;
    this.duration = duration;
    this.start = readStart(start || Date.now());
    const wait = this.getTimeLeft() || Worker.MINING_ANIMATION_TIME;
    this.timeout = new LongTimeout(() => this.finish(), wait);
    this.game.storeSave();
    this.workers.onChangeStatusListener();
    this.workers.assignSpeedUpBonus(this);
    if (mine) {
      this.onStartMining(mine);
      this.game.pushes.updateChopped();
    } else if (building) {
      this.onStartBuilding(building);
      this.game.pushes.updateBuilt();
    }
    return true;
  }

  /** Drops the job without notifying its unit. */
  clearAssignment(): void {
    cancelTimer(this.timeout);
    this.unit = this.start = this.duration = undefined;
    this.savedTime = 0;
    this.removeSpeedUpBonus();
    this.workers.removeRegularIfNeeded();
    this.game.storeSave();
    this.workers.onChangeStatusListener();
  }

  /** Ends the job, also before its time. A building keeps its progress. */
  completeAssignment(): void {
    const { unit } = this;
    if (!unit) return;
    const spent = this.getTimeSpent() + this.savedTime;
    this.clearAssignment();
    const mine = unit.findComponent(Mineable);
    if (mine) {
      mine.completeMining();
      this.onCompleteMining(mine);
    }
    const building = unit.findComponent(Buildable);
    if (building) {
      building.completeBuilding(spent);
      this.onCompleteBuilding(building);
    }
  }

  getTimeSpent(): number {
    return Math.max(0, Date.now() - (this.start ?? 0));
  }

  getTimeLeft(): number {
    return this.unit ? calcTimeLeft(this.start!, this.duration!) : 0;
  }

  /** Returns the full duration of the job in milliseconds, including parts done before an interruption. */
  getFullJobTime(): number | undefined {
    if (this.unit?.findComponent(Buildable)) return parseInterval(this.unit.getData().buildable!);
    const mine = this.unit?.findComponent(Mineable);
    return mine && parseInterval(mine.getTask().time);
  }

  /** Stops the timers. The job stays stored. */
  clear(): void {
    cancelTimer(this.timeout);
    this.removeSpeedUpBonus();
    this.onClear();
  }

  /** Ends the job. It is saved as done at once; `whenSeen` delays the visible end until the animation is over. */
  speedUp(whenSeen = atOnce): void {
    if (!this.unit) return;
    this.game.gameEvent('speedup', { affected: this.unit }, whenSeen);
    this.saveTime(this.getTimeLeft(), whenSeen);
  }

  /** Shortens the job by `milliseconds`. The rest of a building goes on; a mining task ends in any case. */
  speedUpPartially(milliseconds: number, animate = false): void {
    const { unit } = this;
    if (!unit) return;
    const shown = Math.min(milliseconds, this.getTimeLeft());
    this.saveTime(milliseconds, animate ? (finish) => this.onShowSpeedUp(unit, shown, finish) : atOnce);
  }

  speedUpForVideo(): void {
    if (!this.isBusy()) return;
    quarvel.rewardedAdsManager.loadAndPlay(() => this.speedUpPartially(speedUpBonus.TIME, true));
  }

  /** True when an ad can shorten the job: only for buildings that take some more minutes. */
  isSpeedUpBonusAvailable(): boolean {
    return (
      quarvel.rewardedAdsManager.isAvailable('rewarded') &&
      this.getTimeLeft() > speedUpBonus.MINIMUM_REQUIRED_TIME &&
      !!this.unit?.findComponent(Buildable)
    );
  }

  isSpeedUpBonusActive(): boolean {
    return !!this.bonus;
  }

  setSpeedUpBonus(): void {
    this.bonus ??= { timeout: new LongTimeout(() => this.removeSpeedUpBonus(), speedUpBonus.DURATION) };
  }

  removeSpeedUpBonus(): void {
    cancelTimer(this.bonus?.timeout);
    this.bonus = undefined;
  }

  /** Stores the saved time together with its payment, before the animation: a restart can't lose it. */
  private saveTime(milliseconds: number, whenSeen: WhenSeen): void {
    const { unit } = this;
    this.speedupInProgress = true;
    this.savedTime = milliseconds;
    this.game.storeSave();
    whenSeen(() => {
      if (unit && this.unit === unit) this.applySavedTime(unit);
      this.speedupInProgress = false;
    });
  }

  private applySavedTime(unit: Unit): void {
    this.completeAssignment();
    const building = unit.findComponent(Buildable);
    // A hired worker whose time is up leaves when its job ends.
    const isStillHere = this.workers.regular.includes(this);
    if (isStillHere && building && !building.isCompleted()) this.assign(unit, building.time);
    this.game.pushes.updateBuilt();
    this.game.pushes.updateChopped();
  }

  /** Ends the job with its full duration, also when the clock was set back meanwhile. */
  private finish(): void {
    this.savedTime = this.duration!;
    this.completeAssignment();
  }

  private get game(): Merge {
    return getGame();
  }

  private get workers(): Workers {
    return this.game.workers;
  }
}
