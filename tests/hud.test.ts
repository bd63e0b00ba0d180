import { expect, test } from 'vitest';
import type { Node } from '../engine';
import { Forces } from '../framework/flow/forces/Forces';
import type { Button } from '../framework/ui/buttons/Button';
import { readStored, waitFor } from './openGame';
import { Island } from './support/Island';

/** Names the buttons without captions, so that `Island.press` finds them. */
const nameButtons = () => {
  const gear = quarvel.scenes.runningScene()!.upMenuButtons!.children.at(-1)!;
  Object.assign(gear, { adviceTarget: 'gear' });
  const buttons: Node[] = [];
  quarvel.windows.currentWindow()?.runForAllChildren((node) => {
    if ((node as Button).settings?.content) buttons.push(node);
  });
  for (const [index, name] of ['sound', 'music', 'language'].entries())
    if (buttons[index]) Object.assign(buttons[index], { adviceTarget: name });
};

test('settings change music and language, and the island returns with its counters and icons', async () => {
  const island = await Island.open([], { coins: 42 });
  const { page } = island;
  await island.rest();
  await page.evaluate(nameButtons);
  await island.press('gear');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'settingswindow');
  await page.evaluate(nameButtons);
  await island.press('music');
  await island.press('language');
  await island.press('messages:fr');
  await waitFor(page, () => quarvel.settings.language === 'fr' && !quarvel.windows.isActive());
  await island.rest();
  const lookAround = () =>
    page.evaluate(() => {
      const scene = quarvel.scenes.runningScene()!;
      const isSeen = (node: Node) => node.isDisplayed();
      return { counters: scene.upMenuBar!.children.filter(isSeen).length, icons: quarvel.sideBar.icons.length };
    });
  // The counters slide in once the focus is free.
  await expect.poll(lookAround).toEqual({ counters: 6, icons: 3 });
  await expect.poll(async () => (await readStored(page))._settings).toMatchObject({ music: false, language: 'fr' });
});

test('a pointing hand stays at its counter when the device turns, and the screen fits afterwards', async () => {
  const island = await Island.open([]);
  const { page } = island;
  await island.rest();
  await page.evaluate((config) => {
    const counter = quarvel.scenes.runningScene()!.upMenuBar!.children[2]!;
    const action = (next: () => void) => {
      quarvel.forces.create(counter, config);
      quarvel.forces.onceForceClosed = next;
    };
    quarvel.metha.display({ focus: 'lesson', control: 'MenuBarLivesItem', action });
  }, Forces.BUY_ENERGY_ICON);
  await waitFor(page, () => quarvel.windows.currentWindow()?.isBundlesLoaded);
  await page.setViewportSize({ width: 375, height: 667 });
  await waitFor(page, () => quarvel.scenes.hasPendingSize());
  const look = () =>
    page.evaluate(() => {
      const { scene, width, upMenuBar } = quarvel.scenes.runningScene()!;
      const isInside = upMenuBar!.children.every((counter) => {
        const { x } = counter.convertToWorldSpace({ x: counter.width, y: 0 });
        return x > 0 && x <= width;
      });
      return { isPointedAt: quarvel.forces.isRunningForce(), isInside, scale: scene.scaleX };
    });
  const turned = await look();
  expect(turned).toMatchObject({ isPointedAt: true, isInside: true });
  expect(turned.scale).toBeLessThan(0.5);
  // Rebuilt before the flow continues: a window that opens now is not covered by counters of the old size.
  const scale = await page.evaluate(() => {
    quarvel.forces.closeRunningForce();
    return quarvel.scenes.runningScene()!.scene.scaleX;
  });
  expect(scale).toBe(1);
  await expect.poll(look).toEqual({ isPointedAt: false, isInside: true, scale: 1 });
});
