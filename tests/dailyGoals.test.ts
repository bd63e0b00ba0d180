import { expect, test } from 'vitest';
import { readStored } from './openGame';
import { Island } from './support/Island';

test('each daily goal pays once, and the reward for all of them puts a chest on the island', async () => {
  const island = await Island.open([]);
  const { page } = island;
  await island.rest();
  const wanted = await page.evaluate(() => {
    const { dailyTasks, metha } = quarvel;
    dailyTasks.startNew();
    const tasks = dailyTasks.getTasks();
    for (const task of tasks.slice(0, 5)) task.setProgress(task.goal, { mergeAmount: 99 });
    for (const task of tasks.slice(0, 3)) dailyTasks.collect(task);
    const before = Game.currentGame!.coins;
    metha.displayWhenFreeFocus({ focus: 'DailyTasksWindow', action: metha.showWindow('DailyTasksWindow') });
    return before + tasks[3]!.getReward().coins! + tasks[4]!.getReward().coins!;
  });
  await island.press('messages:DailyTaskView.Get');
  await island.press('messages:DailyTaskView.Get');
  await page.evaluate(() => quarvel.windows.open('DailyTaskRewardWindow', quarvel.dailyTasks.getCompleteAllTask()));
  await island.press('messages:Claim');
  await expect.poll(async () => Object.values(await island.listUnits())).toEqual(['dailytaskchest_0']);
  await island.reload();
  expect(await page.evaluate(() => Game.currentGame!.coins)).toBe(wanted);
  expect(Object.values(await island.listUnits())).toEqual(['dailytaskchest_0']);
  expect(await readStored(page)).toMatchObject({ _daily_tasks: { tasks: Array(6).fill({ collected: true }) } });
});
