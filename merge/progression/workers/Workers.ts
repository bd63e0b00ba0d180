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
  /** Wall-clock time at which the bought worker leaves, or has left. */
  bonusWorkerEnd?: number;
  /** When a builder last offered to save time. */
  lastSpeedUp?: number;
  /** Older games kept the time of purchase instead of the end. */
  bonusWorker?: number;
}

/** A job that can't be read leaves a free worker. */
const readJobs = read.list((job) => readJob(job) ?? null);
const readRecord = read.record({
  regular: readJobs,
  bonusWorkerEnd: read.time,
  lastSpeedUp: read.time,
  bonusWorker: read.time,
});

/** All who build on the island: the regular workers, two or more, and the master builders, who are units of the map. */
export class Workers {
  static readonly BONUS_WORKER_PERIOD = '7 day';
  static readonly BONUS_WORKER_PRICE = 225;
  /** Milliseconds in which saved time runs off the clock. */
  static readonly BOOST_ANIMATE_DURATION = 1250;
  private static readonly USUAL_NUMBER = 2;

  onAddWorker: (worker: Worker) => void = noop;
  /** Somebody became busy or free. */
  onChangeStatusListener: () => void = noop;
  /** Somebody came or went, or stays longer. */
  onChangeTotalAmount: () => void = noop;

  /** The first free one takes the next job. */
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

  /** Takes the stored workers over. They go back to their jobs with `run`, once the island is complete. */
  load(stored?: unknown): void {
    const { bonusWorker, lastSpeedUp = 0, ...record } = readRecord(stored) ?? {};
    // The oldest games stored nothing but the jobs.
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
  }

  // ——— Who is there ———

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

  /** Who works on the unit. */
  findAssigned(unit?: Unit): Worker | undefined {
    return unit && this.regular.find((worker) => worker.unit === unit);
  }

  /** The unit has moved: who works on it finds it again after a reload. */
  storeJobs(unit: Unit): void {
    if (this.findAssigned(unit)) this.storeSave();
    this.instant.find(({ assignment }) => assignment?.unit === unit)?.unit.save();
  }

  /** Who is done first, among all or only among those who build, or mine. */
  findLeastBusy(type?: ComponentType<Component>): Worker | undefined {
    return this.listBusy()
      .filter((worker) => !type || worker.unit?.findComponent(type))
      .reduce<Worker | undefined>(
        (least, worker) => (least && least.getTimeLeft() <= worker.getTimeLeft() ? least : worker),
        undefined,
      );
  }

  /** One more worker, free. */
  addRegular(silent = false): void {
    const worker = new Worker();
    this.regular.push(worker);
    this.onAddWorker(worker);
    if (!silent) this.onChangeTotalAmount();
  }

  /** Lets go whom the player no longer pays; who is busy may finish. True when somebody went and all heard of it. */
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

  // ——— Master builders ———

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

  // ——— Workers for a time ———

  /** At the start of a game: some may have left meanwhile, the subscription may have brought one. */
  runSpecialWorkers(): void {
    this.runBonusWorkerTimeout();
    this.addSubscriptionWorker(true);
    // A clock that ran ahead for a day has sent him away too early.
    if (this.isBonusWorkerBuyed() && this.regular.length < this.countPaid()) this.addRegular(true);
    if (this.removeRegularIfNeeded()) this.storeSave();
  }

  bonusWorkerLeftTime(): number {
    return Math.max(0, (this.bonusWorkerEnd ?? 0) - Date.now());
  }

  isBonusWorkerBuyed(): boolean {
    return this.bonusWorkerLeftTime() > 0;
  }

  /** Buys a week of a further worker, or another week. */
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

  /** His time is over. It stays on record, since the clock may be wrong. */
  removeBonusWorker(): void {
    cancelTimer(this.bonusWorkerTimeout);
    this.removeRegularIfNeeded();
    this.storeSave();
  }

  /** The subscription's worker; when he is there already, the one too many goes at once. */
  addSubscriptionWorker(silent = false): void {
    if (!quarvel.subscription?.isActive()) return;
    this.addRegular(silent);
    this.removeRegularIfNeeded(silent);
    this.storeSave();
  }

  // ——— Time for adverts ———

  /** Lets one builder offer to save time, at most every two hours. Looks again every minute. */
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

  /** The usual ones, and those that the player pays for. */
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
