import { noop } from '../../../framework/core/noop';
import { type Reader, read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { atOnce, type WhenSeen } from '../../model/Curtain';
import { Buildable } from '../../model/components/Buildable';
import { Mineable } from '../../model/components/Mineable';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { speedUpBonus } from './speedUpBonus';
import type { Workers } from './Workers';

/** A job as it is stored. Its times are absolute, so work goes on while the game is closed. */
export interface JobRecord {
  /** The cell of the unit worked on. */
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

/** A builder. He works on one thing at a time: a building site, or one task at a source. */
export class Worker {
  /** A job without any length still takes the time of a few strokes. */
  static readonly MINING_ANIMATION_TIME = 3000;

  onRemove: () => void = noop;
  onStartBuilding: (building: Buildable) => void = noop;
  onCompleteBuilding: (building: Buildable) => void = noop;
  onStartMining: (mine: Mineable) => void = noop;
  onCompleteMining: (mine: Mineable) => void = noop;
  onClear: () => void = noop;
  /** Shows how time is saved, and calls `finish` at the end. */
  onShowSpeedUp: (unit: Unit, milliseconds: number, finish: () => void) => void = (_unit, _ms, finish) => finish();

  /** What he works on; a free worker has none. */
  unit?: Unit;
  start?: number;
  duration?: number;
  /** The offer to save him time for an advert. */
  bonus?: { timeout: LongTimeout };
  speedupInProgress = false;
  /** Time saved that the player has yet to see go. */
  private savedTime = 0;
  private timeout?: LongTimeout;

  /** @param job the stored job, which waits until the island is complete. */
  constructor(private job?: JobRecord | null) {}

  save(): JobRecord | null {
    if (!this.unit) return this.job ?? null;
    const { x, y } = this.unit;
    return { unit: { x, y }, start: this.start! - this.savedTime, duration: this.duration! };
  }

  /** Goes back to the stored job, unless there is nothing to do any more. */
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

  /** Who is still on his way back to a stored job is neither busy nor free. */
  isFree(): boolean {
    return !this.unit && !this.job;
  }

  /** Starts a job. False when there is nothing to do or somebody else does it. */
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

  /** Lays down the work; the unit isn't told. */
  clearAssignment(): void {
    cancelTimer(this.timeout);
    this.unit = this.start = this.duration = undefined;
    this.savedTime = 0;
    this.removeSpeedUpBonus();
    this.workers.removeRegularIfNeeded();
    this.game.storeSave();
    this.workers.onChangeStatusListener();
  }

  /** Ends the job, by time or before it: a building keeps what was built. */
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

  /** How long this kind of job takes from the first stroke to the last, however often it was interrupted. */
  getFullJobTime(): number | undefined {
    if (this.unit?.findComponent(Buildable)) return parseInterval(this.unit.getData().buildable!);
    const mine = this.unit?.findComponent(Mineable);
    return mine && parseInterval(mine.getTask().time);
  }

  /** The game stops; the job stays on record. */
  clear(): void {
    cancelTimer(this.timeout);
    this.removeSpeedUpBonus();
    this.onClear();
  }

  /** Ends the job. The saved time counts at once, the player sees its end when `whenSeen` says so. */
  speedUp(whenSeen = atOnce): void {
    if (!this.unit) return;
    this.game.gameEvent('speedup', { affected: this.unit }, whenSeen);
    this.saveTime(this.getTimeLeft(), whenSeen);
  }

  /** Saves so much time. He goes on with the rest of a building; a mining task is done in any case. */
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

  /** Adverts shorten only buildings, and only those that still take a while. */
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

  /** What was saved is stored with what was paid for it. If the game ends before the player sees it, it counts in the next. */
  private saveTime(milliseconds: number, whenSeen: WhenSeen): void {
    const { unit } = this;
    this.speedupInProgress = true;
    this.savedTime = milliseconds;
    this.game.storeSave();
    whenSeen(() => {
      this.speedupInProgress = false;
      if (!unit || this.unit !== unit) return;
      this.completeAssignment();
      const building = unit.findComponent(Buildable);
      // Whose time was up has left with the end of the job.
      const isStillHere = this.workers.regular.includes(this);
      if (isStillHere && building && !building.isCompleted()) this.assign(unit, building.time);
      this.game.pushes.updateBuilt();
      this.game.pushes.updateChopped();
    });
  }

  /** The time is over. He has worked all of it, even if the clock was set back meanwhile. */
  private finish(): void {
    this.savedTime = this.duration!;
    this.completeAssignment();
  }

  private get game(): Merge {
    return Game.currentGame as Merge;
  }

  private get workers(): Workers {
    return this.game.workers;
  }
}
