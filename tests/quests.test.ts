import { expect, test } from 'vitest';
import { Island } from './support/Island';

const wheat = [33, 34, 35, 36, 37].map((x) => ({ code: 'wheat', stage: 0, x, y: 42 }));

test('a quest’s button in the list closes the window and shows the next move', async () => {
  const island = await Island.open(wheat);
  const { page } = island;
  await island.rest();
  await page.evaluate(() => {
    quarvel.metha.displayWhenFreeFocus({ focus: 'quests', action: quarvel.metha.showWindow('QuestsWindow') });
  });
  await expect.poll(() => island.findButtons('messages:QuestsWindow.find')).toHaveLength(1);
  // The other quest has no next move: there is no building site.
  await page.evaluate(() => Game.currentGame!.quests.quests.find(({ id }) => id === 'r_bonusmerge')!.onClick());
  await page.evaluate(() => {
    const hints: unknown[] = [];
    Object.assign(globalThis, { hints });
    Game.currentGame!.advice.on('showHint', ({ highlight }) =>
      hints.push({ inWindow: quarvel.windows.isActive(), units: highlight?.length }),
    );
  });
  await island.press('messages:QuestsWindow.find');
  await expect.poll(() => page.evaluate('hints[0]')).toEqual({ inWindow: false, units: 5 });
});
