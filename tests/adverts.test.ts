import { expect, test } from 'vitest';
import type { Node } from '../engine';
import { waitFor } from './openGame';
import type { Place } from './support/Finger';
import { Island } from './support/Island';

/** Returns where the nodes are on the page that have a field of this name: the barrel, or the buttons of its window. */
const findNodes = (island: Island, field: string): Promise<Place[]> =>
  island.page.evaluate((field) => {
    const scene = quarvel.scenes.runningScene()!;
    const places: Place[] = [];
    (quarvel.windows.currentWindow() ?? scene).runForAllChildren((node: Node) => {
      if (!(field in node) || !node.isDisplayed()) return;
      const { x, y } = node.parent!.convertToWorldSpace(node.getCenterPos());
      places.push({ x: (x / scene.width) * innerWidth, y: (1 - y / scene.height) * innerHeight });
    });
    return places;
  }, field);

test('a barrel keeps its prize when the advert is skipped, and gives it once when the advert is watched', async () => {
  // On this machine the build gets mock adverts.
  const island = await Island.open([], { level: 4, build: { source: 'facebook' } });
  const { page } = island;
  await expect.poll(async () => (await findNodes(island, 'barrel')).length).toBe(1);
  await page.evaluate(() => Game.currentGame!.map.onCenterTo(37, 39));
  await island.rest();
  const [barrel] = await findNodes(island, 'barrel');
  await island.finger.tap(barrel!);
  await waitFor(page, () => Boolean(quarvel.windows.currentWindow()?.isBundlesLoaded));

  const watch = async ({ isSkipped = false } = {}) => {
    await waitFor(page, () => quarvel.rewardedAdsManager.isAvailable('rewarded'));
    const [free] = await findNodes(island, 'contentOff');
    await island.finger.tap(free!);
    if (isSkipped) await page.click('.videoAd button:enabled', { timeout: 60_000 });
    await page.waitForSelector('.videoAd', { state: 'detached' });
  };
  await watch({ isSkipped: true });
  await island.expectUnits({});
  await watch();
  await expect.poll(async () => Object.values(await island.listUnits())).toEqual(['rubies_0']);
  await island.rest();
  expect(await page.evaluate(() => quarvel.audio.muted)).toBe(false);
  await island.reload();
  expect(Object.values(await island.listUnits())).toEqual(['rubies_0']);
});
