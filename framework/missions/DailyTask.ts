import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { type Reader, read } from '../core/read';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { type DailyTaskRule, DailyTasksConfig } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';

/** Which events a task counts; each type uses its own fields. */
export interface TaskDetail {
  /** Number of units in a merge. */
  mergeAmount?: number;
  booster?: number;
  color?: string;
  letter?: string;
  cell_code?: string;
  cardValue?: string;
  cardSuit?: string;
}

/** The goal for each place in the set that the task can take, and its conditions. */
export interface TaskData extends TaskDetail {
  [slot: number]: number;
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
    data: read.table((value) => read.amount(value) ?? read.text(value)) as Reader<TaskData>,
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
    const values = this.rule?.getTitleValues?.(this) ?? { amount: this.goal };
    return Messages.get(`DailyTask.${this.type}.Title`, values);
  }

  getIcon(): string {
    const name = this.rule?.getIcon?.(this.data) ?? `icon_${this.type}`;
    return `@dailytasks#frame#daily_task_${name}_png`;
  }

  getReward(): Reward {
    const { reward = {} } = this.rule ?? {};
    return typeof reward === 'function' ? reward(quarvel.dailyTasks.getTasks().indexOf(this)) : structuredClone(reward);
  }

  isFinished(): boolean {
    return this.progress >= this.goal;
  }

  isApplicable(detail: TaskDetail = {}): boolean {
    return this.rule?.accepts?.(this.data, detail) ?? true;
  }

  /** Leads the player to where the task can be done. */
  run(): void {
    if (this.rule?.run) this.rule.run(this);
    else this.startLevel();
  }

  startLevel(): void {
    const { metha } = quarvel;
    metha.display({ focus: 'DailyTaskRunLevel', action: (next) => metha.wantsToPlay(next, { dailyTask: true }) });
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

  private get rule(): DailyTaskRule | undefined {
    return DailyTasksConfig[this.type];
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
