import { Random } from '../core/Random';
import type { TaskData } from './DailyTask';
import { dailyTaskTypes as types } from './dailyTaskTypes';

/** Number of tasks in a set. The last one is `COMPLETE_ALL`. */
export const ACTIVE_TASKS = 6;

/** Returns the data of a task that can take any of these places in the set. */
const at = (slots: readonly number[], goal: number): TaskData => Object.fromEntries(slots.map((slot) => [slot, goal]));

const easy = [0, 1];
const middle = [2, 3];
const hard = [4];

/**
 * Draws each task's data for a day, by type. Don't change the number or the order of the random draws: all players must
 * get the same tasks.
 */
export const DailyTasksConfig: Partial<Record<number, () => TaskData>> = {
  [types.SPEND_GOLD]: () => at(easy, 5),
  [types.DESTROY_ENT]: () => at(easy, Random.random(4, 6)),
  [types.MAKE_ORDER]: () => at(easy, Random.random(3, 5)),
  [types.BUY_UNITS_SHOP_ITEMS]: () => at(easy, Random.random(2, 3)),
  [types.SPEND_COINS]: () => at(easy, Random.random(25, 50)),

  [types.USE_RAINBOW]: () => at(middle, Random.random(1, 2)),
  [types.HARVEST_FRUITS]: () => at(middle, Random.random(30, 40)),
  [types.USE_WORKER]: () => at(middle, Random.random(25, 50)),
  [types.MERGE]: () => {
    const mergeAmount = Random.choose([9, 17]);
    return { ...at(middle, Random.random(5, 10)), mergeAmount };
  },
  [types.PLAY_MINESWEEPER]: () => at(middle, Random.random(2, 3)),

  [types.MERGE_SOLDIERS]: () => at(hard, Random.random(10, 15)),
  [types.OPEN_CHEST]: () => at(hard, Random.random(20, 30)),
  [types.CLAIM_BUGS]: () => at(hard, Random.random(40, 55)),
  [types.CREATE_SOURCE]: () => at(hard, Random.random(10, 15)),

  [types.COMPLETE_ALL]: () => at([ACTIVE_TASKS - 1], ACTIVE_TASKS - 1),
};
