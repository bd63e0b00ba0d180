import { noop } from '../core/noop';
import { playerActivity } from '../core/platform/playerActivity';
import { type Reader, read } from '../core/read';
import { cancelTimer } from '../core/time/cancelTimer';
import { LongTimeout } from '../core/time/LongTimeout';
import { parseInterval } from '../core/time/parseInterval';
import { calcTimeLeft, readStart } from '../core/time/wallClock';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { DailyTask, readTask, type TaskDetail, type TaskRecord } from './DailyTask';
import { countActiveTasks } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';
import { drawDailyTasks } from './drawDailyTasks';

interface DailyTasksRecord {
  /** Epoch milliseconds of the draw; -1 before the first one. */
  whenStart?: number;
  tasks?: TaskRecord[];
}

const readRecord: Reader<DailyTasksRecord> = read.record({
  whenStart: read.number(-1),
  tasks: read.list(readTask),
});

/** Number of this activity on platforms that post the player's activities. */
const TASK_ACTIVITY = 1;

/**
 * The set of daily tasks; its last task is to finish the others. A set lasts a day. The next one is drawn when the
 * tasks' window opens; until then progress still counts for the old set.
 */
export class DailyTasks {
  /** Called when the day is over and after every change. */
  onChangeStateListener: () => void = noop;

  private whenStart = -1;
  private tasks: DailyTask[] = [];
  private finishTimeout?: LongTimeout;
  private readonly duration = parseInterval(quarvel.config.debugMode ? '600 seconds' : '1 day');

  constructor() {
    const record = readRecord(DataLoader.load(DataLoaderTypes.DAILY_TASKS));
    if (record) {
      this.load(record);
      // `load` corrects a start time in the future. Store the result, or each start of the game would correct it again.
      this.store();
    } else this.save();
    const { user, eventBus, boostersCounter } = quarvel;
    user.on('takeGold', (amount) => this.addProgress(dailyTaskTypes.SPEND_GOLD, amount));
    user.on('incEpisode', () => this.addProgress(dailyTaskTypes.FINISH_EPISODE));
    eventBus.on('boosterUsed', (booster) => {
      this.addProgress(dailyTaskTypes.USE_BOOSTER, 1, { booster });
      if (boostersCounter.isHint(booster)) this.addProgress(dailyTaskTypes.USE_HINTS);
    });
  }

  // ——— The record ———

  getInfo(): DailyTasksRecord {
    return { whenStart: this.whenStart, tasks: this.tasks.map((task) => task.getSaveInfo()) };
  }

  updateInfo(record: DailyTasksRecord, fromServer = false): void {
    this.load(readRecord(record) ?? this.getInfo());
    this.save(fromServer);
  }

  /** Reads a stored record or the server's. */
  load({ whenStart = -1, tasks = [] }: DailyTasksRecord): void {
    this.whenStart = readStart(whenStart);
    if (tasks.length === countActiveTasks()) this.tasks = tasks.map(DailyTask.Create);
    this.awaitFinish();
  }

  save(fromServer = false): void {
    this.store();
    this.onChangeStateListener();
    if (!fromServer) quarvel.synchronizer.addUpdateTask('dailytasks');
  }

  private store(): void {
    DataLoader.save(DataLoaderTypes.DAILY_TASKS, this.getInfo());
  }

  // ——— The set ———

  /** Returns the milliseconds until the end of the set. */
  getTimeLeft(): number {
    return calcTimeLeft(this.whenStart, this.duration);
  }

  isRunning(): boolean {
    return this.getTimeLeft() > 0 && this.tasks.length > 0;
  }

  getTasks(): readonly DailyTask[] {
    return this.tasks;
  }

  getActiveTasks(): DailyTask[] {
    return this.tasks.filter((task) => !task.isFinished());
  }

  /** Returns the finished tasks whose rewards haven't been taken. */
  getNotCollectedTasks(): DailyTask[] {
    return this.tasks.filter((task) => task.isFinished() && !task.collected);
  }

  getTaskByType(type: number): DailyTask | undefined {
    return this.getActiveTasks().find((task) => task.type === type);
  }

  getCompleteAllTask(): DailyTask | undefined {
    return this.tasks.find(({ type }) => type === dailyTaskTypes.COMPLETE_ALL);
  }

  /**
   * Draws a new set when the old one has ended. An ended set stays, with its unfinished tasks expired, until all its
   * rewards are taken. Called when the tasks' window opens and after each reward.
   */
  processResults(): void {
    if (this.isRunning()) return;
    if (this.getNotCollectedTasks().length === 0) this.startNew();
    else for (const task of this.getActiveTasks()) task.expire();
  }

  startNew(): void {
    this.whenStart = Date.now();
    this.tasks = drawDailyTasks(new Date(this.whenStart).getDate());
    // Looking at the new goals isn't a move.
    playerActivity.ignore(() => this.save());
    this.awaitFinish();
    quarvel.eventLogger.logEvent('daily_tasks_start');
  }

  // ——— Progress ———

  addProgress(type: number, amount?: number, detail?: TaskDetail): void {
    this.getTaskByType(type)?.addProgress(amount, detail);
  }

  setProgress(type: number, value?: number, detail?: TaskDetail): void {
    this.getTaskByType(type)?.setProgress(value, detail);
  }

  /** Marks the reward of a finished task as taken. The caller pays it. */
  collect(task: DailyTask): void {
    quarvel.eventLogger.logEvent(`daily_task_rewarded${this.tasks.indexOf(task)}`);
    quarvel.playSession.inc('session_daily_task_reward');
    task.collect();
    const { name = '' } = quarvel.friends.getPlayer();
    quarvel.social.sendActivity?.(TASK_ACTIVITY, { userName: name });
  }

  private awaitFinish(): void {
    cancelTimer(this.finishTimeout);
    const left = this.getTimeLeft();
    if (left <= 0) {
      this.onChangeStateListener();
      return;
    }
    this.finishTimeout = new LongTimeout(() => {
      quarvel.sideBar.resetByClassName('DailyTasksIcon');
      this.awaitFinish();
    }, left);
  }
}
