import { Random } from '../core/Random';
import { DailyTask, type TaskData } from './DailyTask';
import { countActiveTasks, DailyTasksConfig } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';

/**
 * Probability that the login task is tried first. In games without it this only changes the order of the others; don't
 * remove it, because all players must get the same tasks.
 */
const LOGIN_CHANCE = 0.3;

/** Types that are tried before all others. */
const PRIORITY_TYPES: readonly number[] = [];

/** Draws the tasks of a day of the month. They are the same for all players and in every month. */
export function drawDailyTasks(dayOfMonth: number): DailyTask[] {
  Random.seed(dayOfMonth);
  const first = [...PRIORITY_TYPES];
  if (Random.nextDouble() < LOGIN_CHANCE) first.push(dailyTaskTypes.LOGIN_FACEBOOK);
  const others = Object.values(dailyTaskTypes).filter((type) => !first.includes(type));
  const tasks: DailyTask[] = [];
  const amount = countActiveTasks();
  let free = amount;
  for (const type of [...first, ...Random.shuffle(others)]) {
    const data = free > 0 ? drawData(type) : undefined;
    if (!data) continue;
    const slots = Array.from({ length: amount }, (_, slot) => slot);
    const slot = Random.choose(slots.filter((slot) => slot in data && !tasks[slot]));
    if (slot === undefined) continue;
    tasks[slot] = new DailyTask(type, data[slot]!, data);
    free--;
  }
  return tasks;
}

function drawData(type: number): TaskData | undefined {
  const rule = DailyTasksConfig[type];
  return rule?.filter?.() === false ? undefined : rule?.draw();
}
