import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import type { TaskData } from './DailyTask';

/** How a game offers one type of daily task. */
export interface DailyTaskRule {
  /**
   * Draws the goal for each place in the set that the task can take, and its conditions. Don't change the number or the
   * order of the random draws: all players must get the same tasks.
   */
  draw(): TaskData;
  reward: Reward;
}

/** The daily tasks of the running game, by type. Empty until the game fills it in `addMissions`. */
export const DailyTasksConfig: Partial<Record<number, DailyTaskRule>> = {};

/** Returns the number of tasks in a set. */
export const countActiveTasks = (): number => (quarvel.config.type === 'merge' ? 6 : 3);

/** Returns the data of a task that can take any of these places in the set. */
export const goalAt = (slots: readonly number[], goal: number): TaskData =>
  Object.fromEntries(slots.map((slot) => [slot, goal]));
