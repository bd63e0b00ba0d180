import { expect, test } from 'vitest';
import { readStored, waitFor } from './openGame';
import { Island } from './support/Island';

/** Fills the page's local storage completely. */
const fillStorage = () => {
  let text = 'x'.repeat(1 << 23);
  for (let filling = ''; text; ) {
    try {
      localStorage.setItem('of another game', filling + text);
      filling += text;
    } catch {
      text = text.slice(text.length / 2 + 0.5);
    }
  }
};

test('full storage shows a warning, keeps the old records whole, and is written again once there is room', async () => {
  const island = await Island.open([
    { code: 'wood', stage: 0, x: 33, y: 42 },
    { code: 'wheat', stage: 0, x: 34, y: 44 },
  ]);
  await island.rest();
  await island.page.evaluate(fillStorage);
  // Timestamps of placements keep their length, so even a full storage takes new ones.
  const readKept = async () => ({ ...(await readStored(island.page)), _placements: undefined });
  const before = await readKept();
  await island.page.evaluate(() => Game.currentGame!.addReward('coins', 5));
  await waitFor(island.page, () => quarvel.windows.currentWindow()?.name === 'localstoragedisabledwindow');
  await island.press('messages:OK');
  await island.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await island.page.evaluate(() => window.dispatchEvent(new Event('pagehide')));
  expect(await readKept()).toEqual(before);

  await island.page.evaluate(() => localStorage.removeItem('of another game'));
  await waitFor(island.page, () => localStorage.hollowmere_nosocial_map35_42);
  await island.reload();
  expect(await island.listUnits()).toEqual({ '34,44': 'wheat_0', '35,42': 'wood_0' });
});

test('a running game writes all its records again after the storage was cleared', async () => {
  const island = await Island.open([{ code: 'wood', stage: 0, x: 33, y: 42 }]);
  await island.rest();
  await island.page.evaluate(() => localStorage.clear());
  await island.reload();
  expect(await island.listUnits()).toEqual({ '33,42': 'wood_0' });
  expect(await island.page.evaluate(() => quarvel.user.gold)).toBe(1000);
});
