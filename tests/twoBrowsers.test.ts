/*
 * Checks that a player's progress moves between browsers through a local server, and that an older
 * state never replaces a newer one there. The tests carry a single piece of wood from cell to
 * cell, so its position tells which state a browser or the server has. Before they switch
 * browsers, they usually wait until the server has the last move, because the other browser would
 * otherwise start from an older island. Cells are written "35,42" in a browser's list of units and
 * "35_42" in the server's copy.
 */
import { isDeepStrictEqual } from 'node:util';
import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import { waitFor, waitForIsland } from './openGame';
import { GameServer } from './support/GameServer';
import { Island, PLAYER } from './support/Island';

let server: GameServer;
beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
});
afterEach(() => server.stop());

/** Waits until the server has the player's wood in this cell. */
const expectWoodOnServer = (cell: string) =>
  expect.poll(() => Object(server.players.compose(PLAYER).units).wood).toEqual({ [cell]: { stage: 0 } });

/** Waits for the server's island. On a busy machine, it comes after the start, and the player has to accept it. */
async function expectNewerIsland(island: Island, units: Record<string, string>): Promise<void> {
  const isAsked = () => island.page.evaluate(() => quarvel.windows.currentWindow()?.name === 'reloadwindow');
  // Stops at whichever comes first, the question or the island itself. The poll doesn't tell which
  // of the two it was, so the question is checked once more afterwards.
  await expect.poll(async () => (await isAsked()) || isDeepStrictEqual(await island.listUnits(), units)).toBe(true);
  if (await isAsked()) await island.press('messages:ReloadWindow.UpdateNow');
  await island.expectUnits(units);
}

test('a player’s browsers share the island; one that was offline asks to load the newer island', async () => {
  const first = await Island.open([{ code: 'wood', stage: 0, x: 33, y: 42 }], { server });
  await first.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await expectWoodOnServer('35_42');
  // Leaves the game but keeps it in the page's history, so that `goBack` can return to it later.
  await first.page.goto('about:blank');

  const second = await Island.openElsewhere(server);
  await second.expectUnits({ '35,42': 'wood_0' });
  await second.carry({ x: 35, y: 42 }, { x: 36, y: 42 });
  await expectWoodOnServer('36_42');

  // The second browser stays open without a network and misses the changes of the first one.
  await second.page.context().setOffline(true);
  // This move stays in the second browser only. It is the change that has to give way to the newer
  // island.
  await second.carry({ x: 36, y: 42 }, { x: 35, y: 44 });
  await first.page.goBack();
  await waitForIsland(first.page);
  await expectNewerIsland(first, { '36,42': 'wood_0' });
  // Three moves stand against the single one made offline, because the copy with more progress
  // wins in `PlayerCopies`.
  for (const [from, to] of [
    [36, 34],
    [34, 35],
    [35, 33],
  ] as const)
    await first.carry({ x: from, y: 42 }, { x: to, y: 42 });
  await expectWoodOnServer('33_42');

  await second.page.context().setOffline(false);
  await second.page.evaluate(() => quarvel.synchronizer.syncWhenReady());
  await waitFor(second.page, () => quarvel.windows.currentWindow()?.name === 'reloadwindow');
  // The second browser is online again by now, and its offline move to 35,44 must not have reached
  // the server's copy.
  await expectWoodOnServer('33_42');
  await first.page.goto('about:blank');
  await second.press('messages:ReloadWindow.UpdateNow');
  await waitFor(second.page, () => !Game.currentGame!.stopped);
  await second.expectUnits({ '33,42': 'wood_0' });
  // Another move shows that the second browser can store its changes again after it has loaded the
  // newer island.
  await second.carry({ x: 33, y: 42 }, { x: 33, y: 44 });
  await expectWoodOnServer('33_44');
});

test("a known player's island replaces the tutorial when the server answers late", async () => {
  const wood = [{ code: 'wood', stage: 0, x: 33, y: 42 }];
  const first = await Island.open(wood, { server });
  await first.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await expectWoodOnServer('35_42');
  await first.page.goto('about:blank');
  // Only the paths of the synchronization fail, so the second browser starts without the known
  // island and begins the tutorial.
  server.trouble = ({ path }) => (path.startsWith('/newsync') ? 'is gone' : undefined);
  const second = await Island.openElsewhere(server);
  // The tutorial has to be running before the server answers again. Otherwise the island would
  // arrive in time and there would be nothing to replace.
  await waitFor(second.page, () => quarvel.metha.focus === 'Education');
  server.trouble = () => undefined;
  await second.page.evaluate(() => quarvel.synchronizer.syncWhenReady());
  await second.expectUnits({ '35,42': 'wood_0' });
  // The scene is built again around the island.
  await waitFor(second.page, () => quarvel.metha.focus === false && Game.currentGame?.initStageRunned);
  await second.carry({ x: 35, y: 42 }, { x: 36, y: 42 });
  await expectWoodOnServer('36_42');
});

test('a move made right before the page is closed is on the next browser', async () => {
  const first = await Island.open([{ code: 'wood', stage: 0, x: 33, y: 42 }], { server });
  await first.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await expectWoodOnServer('35_42');
  // Unlike the first move, this one isn't awaited on the server before the page is left, so it has
  // to be sent while the page closes.
  await first.carry({ x: 35, y: 42 }, { x: 36, y: 42 });
  await first.page.goto('about:blank');
  await expectWoodOnServer('36_42');
});

test("changes on a page that stayed open don't undo a visit on another device", async () => {
  const computer = await Island.open([{ code: 'wood', stage: 0, x: 33, y: 42 }], { server });
  await computer.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await expectWoodOnServer('35_42');
  // Changes don't count once this page has rested for a while.
  await waitFor(computer.page, () => {
    // Tries out whether a change still counts and then restores the old value, so that the attempt
    // itself adds no progress. A counter of 12 that rises to 13 means that the page isn't resting
    // yet; one that stays at 12 ends the wait.
    const { progressCompare } = quarvel.user;
    quarvel.user.incProgressCompare(1, true);
    const hasChanged = quarvel.user.progressCompare !== progressCompare;
    quarvel.user.progressCompare = progressCompare;
    return !hasChanged;
  });
  const phone = await Island.openElsewhere(server);
  await phone.carry({ x: 35, y: 42 }, { x: 36, y: 42 });
  await expectWoodOnServer('36_42');
  await phone.page.goto('about:blank');

  await computer.finger.tap({ x: 2, y: 200 });
  // The phone has opened the latest session, so the computer's key is outdated and `PlayerCopies`
  // answers its uploads with error 99 instead of storing them.
  await computer.page.evaluate(() => quarvel.user.setGold(2000));
  await computer.press('messages:ReloadWindow.UpdateNow');
  await computer.expectUnits({ '36,42': 'wood_0' });
  // The server still has the phone's move, so the change of the gold on the computer hasn't
  // brought back the wood at 35,42.
  await expectWoodOnServer('36_42');
});
