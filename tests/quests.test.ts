import { expect, test } from 'vitest';
import type { Node } from '../engine';
import type { FieldRecord } from '../merge/model/UnitRecord';
import { waitFor } from './openGame';
import { Island } from './support/Island';

const FIND = 'messages:QuestsWindow.find';

const row = (code: string) => [33, 34, 35, 36, 37].map((x) => ({ code, stage: 0, x, y: 42 }));

/** Opens the list of quests and selects one of them. */
async function openQuest(units: readonly FieldRecord[], quest: string): Promise<Island> {
  const island = await Island.open(units);
  const { page } = island;
  await island.rest();
  await page.evaluate(() => {
    quarvel.metha.displayWhenFreeFocus({ focus: 'quests', action: quarvel.metha.showWindow('QuestsWindow') });
  });
  await expect.poll(() => island.findButtons(FIND)).toHaveLength(1);
  await page.evaluate((quest) => Game.currentGame!.quests.quests.find(({ id }) => id === quest)!.onClick(), quest);
  return island;
}

test('a quest’s button in the list closes the window and shows the next move', async () => {
  const island = await openQuest(row('wheat'), 'r_bonusmerge');
  const { page } = island;
  await page.evaluate(() => {
    const hints: unknown[] = [];
    Object.assign(globalThis, { hints });
    Game.currentGame!.advice.on('showHint', ({ highlight }) =>
      hints.push({ inWindow: quarvel.windows.isActive(), units: highlight?.length }),
    );
  });
  await island.press(FIND);
  await expect.poll(() => page.evaluate('hints[0]')).toEqual({ inWindow: false, units: 5 });
});

/** True when the pointing hand has fully appeared. */
const isPointing = () => {
  let isShown = false;
  quarvel.scenes.runningScene()!.runForAllChildren((node) => {
    const { places, hand } = node as { places?: unknown; hand?: Node };
    if (places && hand?.opacity === 255) isShown = true;
  });
  return isShown;
};

test('after a double tap on a quest’s button, the hand still points at the unit', async () => {
  const island = await openQuest(row('wood'), 'r_builditems');
  await island.finger.doubleTap(await island.locateButton(FIND));
  await waitFor(island.page, isPointing);
});
