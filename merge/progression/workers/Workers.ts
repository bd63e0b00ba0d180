import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { hasPaused } from '../../../framework/core/time/wallClock';
import { secondCopy } from '../../../framework/data/secondCopy';
import { quarvel } from '../../../framework/quarvel';
import type { Component, ComponentType } from '../../model/Component';
import type { Buildable } from '../../model/components/Buildable';
import type { InstantWorker } from '../../model/components/InstantWorker';
import { Game } from '../../model/Game';
import type { Unit } from '../../model/Unit';
import { speedUpBonus } from './speedUpBonus';
import { type JobRecord, readJob, Worker } from './Worker';

export interface WorkersRecord {
  regular?: (JobRecord | null)[];
  /** Epoch milliseconds at which the bought worker leaves, or has left. */
  bonusWorkerEnd?: number;
  /** Epoch milliseconds of the last offer to shorten a job for an ad. */
  lastSpeedUp?: number;
  /** Old field: time of purchase instead of the end. */
  bonusWorker?: number;
}

/** An unreadable job becomes null, which means a free worker. */
const readJobs = read.list((job) => readJob(job) ?? null);
const readRecord = read.record({
  regular: readJobs,
  bonusWorkerEnd: read.time,
  lastSpeedUp: read.time,
  bonusWorker: read.time,
});

/** All workers: the regular ones, two or more, and the instant workers, which are units on the map. */
export class Workers {
  static readonly BONUS_WORKER_PERIOD = '7 day';
  static readonly BONUS_WORKER_PRICE = 225;
  /** Length of the speed-up's animation in milliseconds. */
  static readonly BOOST_ANIMATE_DURATION = 1250;
  private static readonly USUAL_NUMBER = 2;

  onAddWorker: (worker: Worker) => void = noop;
  /** Called when a worker has become busy or free. */
  onChangeStatusListener: () => void = noop;
  /** Called when a worker was added or removed, or stays longer. */
  onChangeTotalAmount: () => void = noop;

  /** The first free worker takes the next job. */
  regular: Worker[] = [];
  readonly instant: InstantWorker[] = [];
  bonusWorkerEnd?: number;
  lastSpeedUp = 0;
  private bonusWorkerTimeout?: LongTimeout;
  private speedUpTimeout?: LongTimeout;

  save(): WorkersRecord {
    const { regular, bonusWorkerEnd, lastSpeedUp } = this;
    return { regular: regular.map((worker) => worker.save()), bonusWorkerEnd, lastSpeedUp };
  }

  /** Reads the stored workers. `run` resumes their jobs once the map is loaded. */
  load(stored?: unknown): void {
    const { bonusWorker, lastSpeedUp = 0, ...record } = readRecord(stored) ?? {};
    // The oldest records are a plain list of jobs.
    const jobs = record.regular ?? readJobs(stored) ?? [];
    while (jobs.length < Workers.USUAL_NUMBER) jobs.push(null);
    this.regular = jobs.map((job) => new Worker(job));
    this.bonusWorkerEnd =
      record.bonusWorkerEnd ??
      (bonusWorker && bonusWorker + parseInterval(Workers.BONUS_WORKER_PERIOD)) ??
      read.time(secondCopy.load('bonusWorker'));
    this.lastSpeedUp = lastSpeedUp;
    this.assignSpeedUpBonus();
  }

  clear(): void {
    for (const worker of this.regular) worker.clear();
    cancelTimer(this.bonusWorkerTimeout);
    cancelTimer(this.speedUpTimeout);
    delete quarvel.subscription?.onChangeStateListeners.worker;
  }

  // ——— Regular workers ———

  countRegularFree(): number {
    return this.regular.filter((worker) => worker.isFree()).length;
  }

  countRegularTotal(): number {
    return this.regular.length;
  }

  listBusy(): Worker[] {
    return this.regular.filter((worker) => worker.isBusy());
  }

  findFree(): Worker | undefined {
    return this.regular.find((worker) => worker.isFree());
  }

  /** Returns the worker whose job is this unit. */
  findAssigned(unit?: Unit): Worker | undefined {
    return unit && this.regular.find((worker) => worker.unit === unit);
  }

  /** Saves the unit's new cell in its worker's job. Call it when a unit has moved. */
  storeJobs(unit: Unit): void {
    if (this.findAssigned(unit)) this.storeSave();
    this.instant.find(({ assignment }) => assignment?.unit === unit)?.unit.save();
  }

  /** Returns the worker with the shortest time left, optionally only among jobs of one kind. */
  findLeastBusy(type?: ComponentType<Component>): Worker | undefined {
    return this.listBusy()
      .filter((worker) => !type || worker.unit?.findComponent(type))
      .reduce<Worker | undefined>(
        (least, worker) => (least && least.getTimeLeft() <= worker.getTimeLeft() ? least : worker),
        undefined,
      );
  }

  addRegular(silent = false): void {
    const worker = new Worker();
    this.regular.push(worker);
    this.onAddWorker(worker);
    if (!silent) this.onChangeTotalAmount();
  }

  /** Removes free workers that are no longer paid; busy ones finish first. Returns true when listeners were called. */
  removeRegularIfNeeded(silent = false): boolean {
    const surplus = this.regular.length - this.countPaid();
    const leaving = this.regular.filter((worker) => worker.isFree()).slice(0, Math.max(0, surplus));
    for (const worker of leaving) {
      worker.onRemove();
      this.regular.splice(this.regular.indexOf(worker), 1);
    }
    if (leaving.length === 0 || silent) return false;
    this.onChangeTotalAmount();
    return true;
  }

  // ——— Instant workers ———

  addInstant(worker: InstantWorker): void {
    if (!this.instant.includes(worker)) this.instant.push(worker);
  }

  removeInstant(worker: InstantWorker): void {
    const index = this.instant.indexOf(worker);
    if (index >= 0) this.instant.splice(index, 1);
  }

  listInstantFree(): InstantWorker[] {
    return this.instant.filter((worker) => !worker.isWorking());
  }

  hasInstant(): boolean {
    return this.listInstantFree().length > 0;
  }

  findInstantAssigned(building: Buildable): InstantWorker | undefined {
    return this.instant.find((worker) => worker.assignment === building);
  }

  // ——— Workers for a limited time ———

  /**
   * Adds and removes paid workers at the start of a game, by what has begun or ended meanwhile. A subscription that
   * begins later brings its worker at once: its first reward waits as long as the island is full.
   */
  runSpecialWorkers(): void {
    const before = this.regular.length;
    this.runBonusWorkerTimeout();
    this.addSubscriptionWorker(true);
    const { subscription } = quarvel;
    if (subscription) subscription.onChangeStateListeners.worker = () => this.addSubscriptionWorker();
    // A clock that was ahead has removed the worker too early: add it again.
    if (this.isBonusWorkerBuyed() && this.regular.length < this.countPaid()) this.addRegular(true);
    if (this.removeRegularIfNeeded()) this.storeSave();
    if (this.regular.length > before) this.onChangeTotalAmount();
  }

  bonusWorkerLeftTime(): number {
    return Math.max(0, (this.bonusWorkerEnd ?? 0) - Date.now());
  }

  isBonusWorkerBuyed(): boolean {
    return this.bonusWorkerLeftTime() > 0;
  }

  /** Buys one more worker for a week, or prolongs its stay. */
  buyBonusWorker(): boolean {
    if (!quarvel.user.takeGold(Workers.BONUS_WORKER_PRICE)) return false;
    quarvel.eventLogger.logEvent('bonus_worker_bought');
    this.addBonusWorkerPeriod(Workers.BONUS_WORKER_PERIOD);
    return true;
  }

  addBonusWorkerPeriod(interval: string, silent = false): void {
    if (this.isBonusWorkerBuyed()) {
      this.bonusWorkerEnd! += parseInterval(interval);
      if (!silent) this.onChangeTotalAmount();
    } else {
      this.bonusWorkerEnd = Date.now() + parseInterval(interval);
      this.addRegular(silent);
    }
    this.runBonusWorkerTimeout();
    this.storeSave();
  }

  runBonusWorkerTimeout(): void {
    if (!this.bonusWorkerEnd) return;
    cancelTimer(this.bonusWorkerTimeout);
    if (this.isBonusWorkerBuyed())
      this.bonusWorkerTimeout = new LongTimeout(() => this.removeBonusWorker(), this.bonusWorkerLeftTime());
    else this.removeBonusWorker();
  }

  /** Removes the bought worker. `bonusWorkerEnd` stays stored, since the clock may be wrong. */
  removeBonusWorker(): void {
    cancelTimer(this.bonusWorkerTimeout);
    this.removeRegularIfNeeded();
    this.storeSave();
  }

  /** Adds the subscription's worker, unless it was added before. */
  addSubscriptionWorker(silent = false): void {
    if (!quarvel.subscription?.isActive() || this.regular.length >= this.countPaid()) return;
    this.addRegular(silent);
    this.storeSave();
  }

  /** Removes the subscription's worker, unless it is busy. */
  removeSubscriptionWorker(): void {
    this.removeRegularIfNeeded();
    this.storeSave();
  }

  // ——— Offers to shorten a job for an ad ———

  /** Lets one worker offer to shorten its job, at most every two hours. Checks again every minute. */
  assignSpeedUpBonus(candidate?: Worker): void {
    cancelTimer(this.speedUpTimeout);
    this.speedUpTimeout = new LongTimeout(() => this.assignSpeedUpBonus(), speedUpBonus.CHECK_INTERVAL);
    if (!hasPaused(this.lastSpeedUp, speedUpBonus.TIMEOUT)) return;
    const candidates = (candidate ? [candidate] : this.regular).filter(
      (worker) => worker.isSpeedUpBonusAvailable() && !worker.isSpeedUpBonusActive(),
    );
    const worker = Random.choose(candidates);
    if (!worker) return;
    worker.setSpeedUpBonus();
    this.lastSpeedUp = Date.now();
    this.storeSave();
  }

  /** Returns the number of regular workers that the player may have now. */
  private countPaid(): number {
    const bonusWorker = this.isBonusWorkerBuyed() ? 1 : 0;
    const subscriptionWorker = quarvel.subscription?.isActive() ? 1 : 0;
    return Workers.USUAL_NUMBER + bonusWorker + subscriptionWorker;
  }

  private storeSave(): void {
    secondCopy.save('bonusWorker', this.bonusWorkerEnd);
    Game.currentGame?.storeSave();
  }
}
