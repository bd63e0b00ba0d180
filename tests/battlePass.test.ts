import { expect, test } from 'vitest';
import { readStored } from './openGame';
import { Island } from './support/Island';

const house = { code: 'wood', stage: 4, x: 34, y: 43 };

test('stars that a building carries complete levels of the season, and each pays once', async () => {
  const island = await Island.open([house], { level: 6 });
  const { page } = island;
  await island.rest();
  await page.evaluate(({ x, y }) => {
    quarvel.missionManager.updateInfo([{ type: 15, started: Date.now() }], true);
    Game.currentGame!.map.getUnit(x, y)!.setPoints(30);
  }, house);
  await island.tap(house);
  // The season opens by itself: it shows the level completed, and then what it brings.
  await island.press('messages:Claim');
  await expect.poll(() => island.findButtons('messages:Claim')).toHaveLength(2);
  await island.press('messages:Claim');
  await expect.poll(async () => Object.values(await island.listUnits())).toContain('treasure_0');
  await island.reload();
  await island.rest();
  expect(await page.evaluate(() => quarvel.lives.amount)).toBe(75 + 30);
  expect(await readStored(page)).toMatchObject({ _missions: [{ details: { rewards: 0, progress: 30 } }] });
});
