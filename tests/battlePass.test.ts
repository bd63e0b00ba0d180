import { expect, test } from 'vitest';
import { missionTypes } from '../framework/data/missionTypes';
import { readStored, waitFor } from './openGame';
import { Island } from './support/Island';

const house = { code: 'wood', stage: 4, x: 34, y: 43 };

test('the stars of a building complete a level of the battle pass, which pays once', async () => {
  const island = await Island.open([house], { level: 6 });
  const { page } = island;
  await page.evaluate(
    ({ x, y, type }) => {
      quarvel.missionManager.updateInfo([{ type, started: Date.now() }], true);
      Game.currentGame!.map.getUnit(x, y)!.setPoints(30);
    },
    { ...house, type: missionTypes.TYPE_BATTLEPASS },
  );
  await island.tap(house);
  // The battle pass opens and counts the stars. The page reloads as soon as the level has paid.
  await waitFor(page, () => quarvel.lives.amount === 105);
  await island.reload();
  // The window opens again, because its reward hasn't been claimed.
  await island.press('messages:Claim');
  await waitFor(page, () => quarvel.windows.list.length === 2);
  await island.press('messages:Claim');
  await expect.poll(async () => Object.values(await island.listUnits())).toContain('treasure_0');
  await island.reload();
  await island.rest();
  expect(await page.evaluate(() => quarvel.lives.amount)).toBe(75 + 30);
  expect(await readStored(page)).toMatchObject({ _missions: [{ details: { rewards: 0, progress: 30 } }] });
});
