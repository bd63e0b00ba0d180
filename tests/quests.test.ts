import { expect, test } from 'vitest';
import { Island } from './support/Island';

const wheat = [33, 34, 35, 36, 37].map((x) => ({ code: 'wheat', stage: 0, x, y: 42 }));

test('the player chooses a quest from the list and is led to where it goes on', async () => {
  const island = await Island.open(wheat);
  const { page } = island;
  await island.rest();
  await page.evaluate(() => {
    quarvel.metha.display({
      focus: 'quests',
      action: (next) => {
        quarvel.metha.onceNoWindowsListener = next;
        quarvel.windows.open('QuestsWindow');
      },
    });
  });
  await expect.poll(() => island.findButtons('messages:QuestsWindow.find')).toHaveLength(1);
  // The other quest can't go on: nothing is being built.
  await page.evaluate(() => Game.currentGame!.quests.quests.find(({ id }) => id === 'r_bonusmerge')!.onClick());
  await island.press('messages:QuestsWindow.find');
  const readHint = () => [quarvel.windows.isActive(), Game.currentGame!.advice.findMove()?.highlight?.length];
  await expect.poll(() => page.evaluate(readHint)).toEqual([false, 5]);
}, 90_000);
