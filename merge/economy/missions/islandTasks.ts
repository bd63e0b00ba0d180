/*
 * Sets goals, rewards and conditions of the island's daily tasks. `task` takes the slots first and
 * returns a builder, so that easy, middle and hard rules differ just in the slots they hand to
 * goalAt. Goals are drawn by functions when a rule's `draw` is called, not when the table is
 * built. Together the slots run from 0 to 5, with the last for the task that asks for the others.
 */
import { Random } from '../../../framework/core/Random';
import type { Reward } from '../../../framework/data/rewards/Reward';
import type { TaskData } from '../../../framework/missions/DailyTask';
import { type DailyTaskRule, goalAt } from '../../../framework/missions/DailyTasksConfig';
import { dailyTaskTypes as types } from '../../../framework/missions/dailyTaskTypes';
import { getGame } from '../../model/Game';

const task =
  (slots: readonly number[]) =>
  (reward: Reward, drawGoal: () => number, drawConditions?: () => TaskData): DailyTaskRule => ({
    draw: () => {
      // Conditions are spread last, so they would win over a field of the same name from goalAt.
      const conditions = drawConditions?.();
      return { ...goalAt(slots, drawGoal()), ...conditions };
    },
    reward,
  });

const easy = task([0, 1]);
const middle = task([2, 3]);
const hard = task([4]);
/**
 * Returns a function, so each draw gets a number of its own instead of one fixed at load.
 */
const between = (from: number, to: number) => () => Random.random(from, to);
const largeReward: Reward = { coins: 50, exp: 100 };

/** The island's daily tasks. The last one asks for the other five. */
export const islandTasks: Partial<Record<number, DailyTaskRule>> = {
  [types.SPEND_GOLD]: easy({ rubies: 6 }, () => 5),
  [types.DESTROY_ENT]: easy({ coins: 15 }, between(4, 6)),
  [types.MAKE_ORDER]: easy({ coins: 15 }, between(3, 5)),
  [types.BUY_UNITS_SHOP_ITEMS]: easy({ coins: 15 }, between(2, 3)),
  [types.SPEND_COINS]: easy({ coins: 20 }, between(25, 50)),

  [types.USE_RAINBOW]: middle({ coins: 25 }, between(1, 2)),
  [types.HARVEST_FRUITS]: middle({ coins: 15 }, between(30, 40)),
  [types.USE_WORKER]: middle({ coins: 15 }, between(25, 50)),
  [types.MERGE]: {
    ...middle({ coins: 20 }, between(5, 10), () => ({ mergeAmount: Random.choose([9, 17]) })),
    // Larger merges count too: a task for 9 accepts merges of 9 and 17, one for 17 refuses 9. A
    // report without an amount counts as 0.
    accepts: (data, detail) => data.mergeAmount! <= (detail.mergeAmount ?? 0),
    getTitleValues: ({ data }) => ({ amount: data.mergeAmount }),
  },
  [types.PLAY_MINESWEEPER]: {
    ...middle({ coins: 30 }, between(2, 3)),
    // Players need weeks to conquer the den. Until then, its task would keep them from the chest.
    filter: () => getGame().unitsLibrary.isOpened({ code: 'dragonmine', stage: 0 }),
  },

  [types.MERGE_SOLDIERS]: hard(largeReward, between(10, 15)),
  [types.OPEN_CHEST]: hard(largeReward, between(20, 30)),
  [types.CLAIM_BUGS]: hard(largeReward, between(40, 55)),
  [types.CREATE_SOURCE]: hard(largeReward, between(10, 15)),

  [types.COMPLETE_ALL]: task([5])({ unit: { code: 'dailytaskchest', stage: 0, amount: 1 } }, () => 5),
};
