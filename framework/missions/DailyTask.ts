import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { type Reader, read } from '../core/read';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { DailyTasksConfig } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';

/** The goal for each place in the set that the task can take, and conditions. */
export interface TaskData {
  [slot: number]: number;
  /** Smallest merge that counts. */
  mergeAmount?: number;
}

/** Details of an event, for tasks that count only some events. */
export interface TaskDetail {
  mergeAmount?: number;
}

/** Stored state of a task. */
export interface TaskRecord {
  type: number;
  progress?: number;
  collected?: boolean;
  goal: number;
  data?: TaskData;
}

export const readTask: Reader<TaskRecord> = read.record(
  {
    type: read.whole(0),
    progress: read.amount,
    collected: read.flag,
    goal: read.amount,
    data: read.table(read.amount),
  },
  'type',
  'goal',
);

/** One daily task and its progress. */
export class DailyTask {
  /** Called after every change; the task's row in the window redraws itself. */
  onUpdateListener: () => void = noop;

  progress = 0;
  collected?: boolean;
  /** True when the day ended before the task was finished. */
  expired = false;

  constructor(
    readonly type: number,
    readonly goal: number,
    readonly data: TaskData = {},
  ) {}

  static Create({ type, goal, data, progress = 0, collected }: TaskRecord): DailyTask {
    const task = new DailyTask(type, goal, data);
    task.progress = Math.max(0, progress);
    task.collected = collected;
    return task;
  }

  getSaveInfo(): TaskRecord {
    const { type, progress, collected, goal, data } = this;
    return { type, progress, collected, goal, data };
  }

  getTitle(): string {
    return Messages.get(`DailyTask.${this.type}.Title`, { amount: this.data.mergeAmount ?? this.goal });
  }

  getIcon(): string {
    return `@dailytasks#frame#daily_task_icon_${this.type}_png`;
  }

  getReward(): Reward {
    return structuredClone(DailyTasksConfig[this.type]?.reward ?? {});
  }

  isFinished(): boolean {
    return this.progress >= this.goal;
  }

  isApplicable({ mergeAmount = 0 }: TaskDetail = {}): boolean {
    return (this.data.mergeAmount ?? 0) <= mergeAmount;
  }

  addProgress(amount = 1, detail?: TaskDetail): void {
    if (amount > 0) this.setProgress(this.progress + amount, detail);
  }

  setProgress(value = 1, detail?: TaskDetail): void {
    if (this.expired || !this.isApplicable(detail) || this.isFinished() || value === this.progress) return;
    this.progress = Math.min(value, this.goal);
    this.change();
    if (this.isFinished()) this.onFinished();
  }

  /** Marks the reward as taken. */
  collect(): void {
    if (!this.isFinished() || this.collected) return;
    this.collected = true;
    this.change();
  }

  expire(): void {
    if (this.isFinished()) return;
    this.expired = true;
    this.onUpdateListener();
  }

  private change(): void {
    this.onUpdateListener();
    quarvel.dailyTasks.save();
  }

  private onFinished(): void {
    quarvel.playSession.inc('session_daily_task_finish');
    quarvel.sideBar.resetByClassName('DailyTasksIcon');
    if (this.type !== dailyTaskTypes.COMPLETE_ALL) quarvel.dailyTasks.addProgress(dailyTaskTypes.COMPLETE_ALL);
  }
}
