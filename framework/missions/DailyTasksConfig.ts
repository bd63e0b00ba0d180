import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import type { DailyTask, TaskData, TaskDetail } from './DailyTask';

/** How a game offers one type of daily task. */
export interface DailyTaskRule {
  /**
   * Draws the goal for each place in the set that the task can take, and its conditions. Undefined when there is
   * nothing to offer. Don't change the number or the order of the random draws: all players must get the same tasks.
   */
  draw(): TaskData | undefined;
  /** Returns false while the task can't be offered; nothing is drawn for it then. */
  filter?(): boolean;
  /** The reward, or a function that draws it for the task's place in the set. */
  reward?: Reward | ((slot: number) => Reward);
  /** Returns true when an event with this detail counts. Without it, all events of the type do. */
  accepts?(data: TaskData, detail: TaskDetail): boolean;
  /** Returns the values of the placeholders in the title. */
  getTitleValues?(task: DailyTask): Record<string, unknown>;
  /** Returns the name of the icon, such as "icon_9_0". Without it, the icon is that of the type. */
  getIcon?(data: TaskData): string;
  /** Leads the player to where the task can be done. Without it, a level starts. */
  run?(task: DailyTask): void;
}

/** The daily tasks of the running game, by type. Empty until the game fills it in `addMissions`. */
export const DailyTasksConfig: Partial<Record<number, DailyTaskRule>> = {};

/** Returns the number of tasks in a set. */
export const countActiveTasks = (): number => (quarvel.config.type === 'merge' ? 6 : 3);

/** Returns the data of a task that can take any of these places in the set. */
export const goalAt = (slots: readonly number[], goal: number): TaskData =>
  Object.fromEntries(slots.map((slot) => [slot, goal]));
