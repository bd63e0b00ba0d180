import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import { openGame, waitFor } from './openGame';
import { GameServer } from './support/GameServer';
import { Island } from './support/Island';

let server: GameServer;
beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
});
afterEach(() => server.stop());

test('a friend’s present is accepted, and the leader board follows the player', async () => {
  let inbox = [{ id: 7, fromUserId: '3', type: 13 }, { id: 8 }, { id: 9, fromUserId: '4', type: 12 }];
  server.answers.friendrequests = ({ path, body }) => {
    if (path.includes('/delete/')) inbox = inbox.filter(({ id }) => id !== Object(body).id);
    return path.includes('/getmy/') ? inbox : {};
  };
  const players = [...'abc'].map((id, index) => ({ id, rating: 30 - index * 15, name: `<b>${id}` }));
  server.answers.leaders = () => [{ leagueId: 0, data: JSON.stringify([...players, { name: 'nobody' }]) }];
  const build = { source: 'facebook', settings: { deployment: server.address } };
  const stored = { _fake_facebook_logging_time: String(Date.now()) };
  const island = new Island(await openGame({ server, build, stored }));
  const { page } = island;
  page.on('dialog', (dialog) => void dialog.accept());
  await waitFor(page, () => quarvel.synchronizer.synced && quarvel.friends.inApp('3'));
  await page.evaluate(() => {
    (levels.friendRequests as unknown as { serverReload(): void }).serverReload();
  });
  await waitFor(page, () => levels.friendRequests.notProcessed.length === 2);
  const gold = await page.evaluate(() => quarvel.user.gold);
  await page.evaluate(() => void quarvel.windows.open('FriendRequestsWindow'));
  await island.press('messages:Accept');
  await waitFor(page, () => levels.friendRequests.notProcessed.length === 1);
  expect(await page.evaluate(() => quarvel.user.gold)).toBe(gold + 10);
  await expect.poll(() => inbox.map(({ id }) => id)).toEqual([8, 9]);
  await island.press('messages:Send');
  const isAnswered = () =>
    server.received.some(({ path, body }) => path.includes('/create/') && Object(body).type === 13);
  await expect.poll(isAnswered).toBe(true);
  await waitFor(page, () => !quarvel.windows.isActive());

  const readLeaders = async () => {
    await page.evaluate(() => void quarvel.windows.open('LeadersWindow'));
    const names = await page.waitForFunction(() => {
      type Row = { place: number; name: string };
      type Part = { children: Part[]; record?: Row };
      const listRows = ({ record, children }: Part): Row[] => (record ? [record] : children.flatMap(listRows));
      const rows = listRows((quarvel.windows.currentWindow() ?? { children: [] }) as unknown as Part);
      return rows.length > 0 && rows.sort((a, b) => a.place - b.place).map(({ name }) => name);
    });
    await page.evaluate(() => quarvel.windows.currentWindow()!.close());
    await waitFor(page, () => !quarvel.windows.isActive());
    return names.jsonValue();
  };
  expect(await readLeaders()).toEqual(['<b>a', '<b>b', 'FakeFB', '<b>c']);
  players[2]!.rating = 20;
  expect(await readLeaders()).toEqual(['<b>a', '<b>c', '<b>b', 'FakeFB']);
});
