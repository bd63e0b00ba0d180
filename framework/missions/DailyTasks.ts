import type { GameEvents, GameEventType } from '../../merge/model/gameEvents';
import { noop } from '../core/noop';
import { type Reader, read } from '../core/read';
import { cancelTimer } from '../core/time/cancelTimer';
import { LongTimeout } from '../core/time/LongTimeout';
import { parseInterval } from '../core/time/parseInterval';
import { calcTimeLeft, readStart } from '../core/time/wallClock';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';
import { countGameEvent } from './countGameEvent';
import { DailyTask, readTask, type TaskDetail, type TaskRecord } from './DailyTask';
import { ACTIVE_TASKS } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';
import { drawDailyTasks } from './drawDailyTasks';

interface DailyTasksRecord {
  /** When the set was drawn; -1 before the first one. */
  whenStart?: number;
  tasks?: TaskRecord[];
}

const readRecord: Reader<DailyTasksRecord> = read.record({
  whenStart: read.number(-1),
  tasks: read.list(readTask),
});

/** What platforms that tell friends of the player call it. */
const TASK_ACTIVITY = 1;

/**
 * Six small goals for a day, the last of which is to reach the others. A set is drawn when the player opens its window
 * and none is running; until he opens it again, what he does counts for the old one.
 */
export class DailyTasks {
  /** The day is over, or something has changed. */
  onChangeStateListener: () => void = noop;

  private whenStart = -1;
  private tasks: DailyTask[] = [];
  private finishTimeout?: LongTimeout;
  private readonly duration = parseInterval(quarvel.config.debugMode ? '600 seconds' : '1 day');

  constructor() {
    const record = readRecord(DataLoader.load(DataLoaderTypes.DAILY_TASKS));
    if (record) {
      this.load(record);
      // Where the clock was ahead the day begins now, and not anew with each start of the game.
      this.store();
    } else this.save();
    quarvel.eventBus.on('gameEvent', (type: GameEventType, event: GameEvents[GameEventType]) =>
      countGameEvent(type, event, (...report) => this.addProgress(...report)),
    );
    quarvel.user.on('takeGold', (amount: number) => this.addProgress(dailyTaskTypes.SPEND_GOLD, amount));
  }

  // ——— The record ———

  getInfo(): DailyTasksRecord {
    return { whenStart: this.whenStart, tasks: this.tasks.map((task) => task.getSaveInfo()) };
  }

  updateInfo(record: DailyTasksRecord, fromServer = false): void {
    this.load(readRecord(record) ?? this.getInfo());
    this.save(fromServer);
  }

  /** Takes the stored record, or the server's. */
  load({ whenStart = -1, tasks = [] }: DailyTasksRecord): void {
    this.whenStart = readStart(whenStart);
    if (tasks.length === ACTIVE_TASKS) this.tasks = tasks.map(DailyTask.Create);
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

  /** Milliseconds until the day is over. */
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

  /** Their rewards wait for the player. */
  getNotCollectedTasks(): DailyTask[] {
    return this.tasks.filter((task) => task.isFinished() && !task.collected);
  }

  getTaskByType(type: number): DailyTask | undefined {
    return this.getActiveTasks().find((task) => task.type === type);
  }

  getCompleteAllTask(): DailyTask | undefined {
    return this.tasks.find(({ type }) => type === dailyTaskTypes.COMPLETE_ALL);
  }

  /** The window opens: the player sees what he has missed, or gets his first set. */
  processResults(): void {
    if (this.isRunning()) return;
    if (this.tasks.length === 0) this.startNew();
    else for (const task of this.getActiveTasks()) task.expire();
  }

  startNew(): void {
    this.whenStart = Date.now();
    this.tasks = drawDailyTasks(new Date(this.whenStart).getDate());
    this.save();
    this.awaitFinish();
    quarvel.eventLogger.logEvent('daily_tasks_start');
  }

  // ——— What the player does ———

  addProgress(type: number, amount?: number, detail?: TaskDetail): void {
    this.getTaskByType(type)?.addProgress(amount, detail);
  }

  setProgress(type: number, value?: number, detail?: TaskDetail): void {
    this.getTaskByType(type)?.setProgress(value, detail);
  }

  /** Hands out the reward of a finished task. */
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
