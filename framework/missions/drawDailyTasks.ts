import { Random } from '../core/Random';
import { DailyTask } from './DailyTask';
import { ACTIVE_TASKS, DailyTasksConfig } from './DailyTasksConfig';
import { dailyTaskTypes } from './dailyTaskTypes';

/** Of all days, so many begin with the task to log in; where there is no login, it only changes the others. */
const LOGIN_CHANCE = 0.3;

/** The tasks of a day of the month: the same for everybody, and each month. */
export function drawDailyTasks(dayOfMonth: number): DailyTask[] {
  Random.seed(dayOfMonth);
  const first: number[] = Random.nextDouble() < LOGIN_CHANCE ? [dailyTaskTypes.LOGIN_FACEBOOK] : [];
  const others = Object.values(dailyTaskTypes).filter((type) => !first.includes(type));
  const tasks: DailyTask[] = [];
  let free = ACTIVE_TASKS;
  for (const type of [...first, ...Random.shuffle(others)]) {
    const data = free > 0 ? DailyTasksConfig[type]?.() : undefined;
    if (!data) continue;
    const slots = Array.from({ length: ACTIVE_TASKS }, (_, slot) => slot);
    const slot = Random.choose(slots.filter((slot) => slot in data && !tasks[slot]));
    if (slot === undefined) continue;
    tasks[slot] = new DailyTask(type, data[slot]!, data);
    free--;
  }
  return tasks;
}
