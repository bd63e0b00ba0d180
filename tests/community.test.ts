import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import type { Node } from '../engine';
import { waitFor } from './openGame';
import { acceptQuestions } from './support/acceptQuestions';
import type { Place } from './support/Finger';
import { GameServer, type Received } from './support/GameServer';
import { Island } from './support/Island';
import { pressPart } from './support/pressPart';

interface Message {
  id: number;
  message: string;
  isResponse: 0 | 1;
  readByUser: 0 | 1;
  postDate: string;
  tag?: string;
}

let server: GameServer;
let inbox: { id: number; fromUserId?: string; type?: number }[];
let players: { id: string; rating: number; name: string }[];
let messages: Message[];

beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
  inbox = [{ id: 7, fromUserId: '3', type: 13 }, { id: 8 }, { id: 9, fromUserId: '4', type: 12 }];
  players = [...'abc'].map((id, index) => ({ id, rating: 30 - index * 13, name: `<b>${id}` }));
  messages = [];
  server.answers.friendrequests = answerInbox;
  server.answers.leaders = () => [{ leagueId: 0, data: JSON.stringify([...players, { name: 'nobody' }]) }];
  server.answers.chat = answerChat;
});
afterEach(() => server.stop());

function answerInbox({ path, body }: Received): unknown {
  if (path.includes('/delete/')) inbox = inbox.filter(({ id }) => id !== Object(body).id);
  return path.includes('/getmy/') ? inbox : {};
}

const write = (message: string, { isResponse = 1, tag }: Partial<Message> = {}) => {
  const id = messages.length + 1;
  messages.push({ id, message, isResponse, readByUser: 0, postDate: new Date().toISOString(), tag });
};

/** Simulates the support server: every message gets a present in reply. */
function answerChat({ path, body }: Received): unknown {
  const { message, id } = Object(body) as { message: string; id: number };
  if (path === '/chat/message') {
    write(message, { isResponse: 0 });
    write(JSON.stringify({ presents: [{ type: 'gold', amount: 7 }] }), { tag: 'gift' });
  }
  if (path === '/chat/markAsRead') for (const one of messages) one.readByUser = 1;
  if (path === '/chat/acceptGift') Object.assign(messages.find((one) => one.id === id)!, { tag: 'takengift' });
  return path.startsWith('/chat/messages/') ? messages : {};
}

const readGold = ({ page }: Island) => page.evaluate(() => quarvel.user.gold);

test('in a build with all services, gifts of friends, adverts and the support team are each paid once', async () => {
  write('messages:Claim <b>%{gameTitle}</b>');
  // A build on localhost replaces the platform by a mock with two friends and adverts.
  const build = { source: 'facebook', settings: { deployment: server.address } };
  const island = await Island.open([], { level: 4, server, build, facebookId: '1' });
  await acceptQuestions(island.page);
  await waitFor(island.page, () => quarvel.synchronizer.synced && quarvel.friends.inApp('3'));
  await answerFriends(island);
  await followLeaders(island);
  await openBarrel(island);
  await askSupport(island);
});

/** Takes the gold that one friend has sent, and sends some to another friend. */
async function answerFriends(island: Island): Promise<void> {
  const { page } = island;
  const gold = await readGold(island);
  await page.evaluate(() => (levels.friendRequests as unknown as { serverReload(): void }).serverReload());
  await island.rest();
  await island.press('FriendRequestsIcon');
  await island.press('messages:Accept');
  await waitFor(page, () => levels.friendRequests.notProcessed.length === 1);
  expect(await readGold(island)).toBe(gold + 10);
  await expect.poll(() => inbox.map(({ id }) => id)).toEqual([8, 9]);
  await island.press('messages:Send');
  const isAnswered = () =>
    server.received.some(({ path, body }) => path.includes('/create/') && Object(body).type === 13);
  await expect.poll(isAnswered).toBe(true);
  await waitFor(page, () => !quarvel.windows.isActive());
  expect(await island.findButtons('FriendRequestsIcon')).toEqual([]);
}

async function followLeaders(island: Island): Promise<void> {
  const { page } = island;
  const readLeaders = async () => {
    await island.rest();
    await page.evaluate(() =>
      quarvel.metha.displayWhenFreeFocus({ focus: 'leaders', action: quarvel.metha.showWindow('LeadersWindow') }),
    );
    const names = await page.waitForFunction(() => {
      type Row = { place: number; name: string };
      type Part = { children: Part[]; record?: Row };
      const listRows = ({ record, children }: Part): Row[] => (record ? [record] : children.flatMap(listRows));
      const rows = listRows((quarvel.windows.currentWindow() ?? { children: [] }) as unknown as Part);
      return rows.length > 0 && rows.sort((a, b) => a.place - b.place).map(({ name }) => name);
    });
    await page.evaluate(() => quarvel.windows.currentWindow()!.close());
    return names.jsonValue();
  };
  expect(await readLeaders()).toEqual(['<b>a', '<b>b', 'FakeFB', '<b>c']);
  players[2]!.rating = 20;
  expect(await readLeaders()).toEqual(['<b>a', '<b>c', '<b>b', 'FakeFB']);
}

/** Returns where the barrels are on the page. */
const findBarrels = (island: Island): Promise<Place[]> =>
  island.page.evaluate(() => {
    const scene = quarvel.scenes.runningScene()!;
    const places: Place[] = [];
    scene.runForAllChildren((node: Node) => {
      if (!('barrel' in node) || !node.isDisplayed()) return;
      const { x, y } = node.parent!.convertToWorldSpace(node.getCenterPos());
      places.push({ x: (x / scene.width) * innerWidth, y: (1 - y / scene.height) * innerHeight });
    });
    return places;
  });

/** Finds the button that pays with an advert, the first one of the window. */
const watchButton = (window: Node): Node | undefined => {
  let button: Node | undefined;
  window.runForAllChildren((node: Node) => {
    if ('contentOff' in node && node.isDisplayed()) button ??= node;
  });
  return button;
};

/** The advert can be skipped for two seconds only: look for its button before it starts. */
const skipAdvert = () => {
  const button = document.querySelector<HTMLElement>('.videoAd button:enabled');
  button?.click();
  return button !== null;
};

/** The barrel keeps its prize when the advert is skipped, and gives it once when the advert is watched. */
async function openBarrel(island: Island): Promise<void> {
  const { page } = island;
  await island.rest();
  await expect.poll(() => findBarrels(island)).toHaveLength(1);
  await page.evaluate(() => Game.currentGame!.map.onCenterTo(37, 39));
  await island.rest();
  const [barrel] = await findBarrels(island);
  await island.finger.tap(barrel!);
  const watch = async ({ isSkipped = false } = {}) => {
    await waitFor(page, () => quarvel.rewardedAdsManager.isAvailable('rewarded'));
    await Promise.all([pressPart(island, watchButton), isSkipped && waitFor(page, skipAdvert)]);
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
}

/** The support team's present arrives once, although the page closes and the server misses that it was taken. */
async function askSupport(island: Island): Promise<void> {
  const { page } = island;
  const gold = await readGold(island);
  const openChat = async () => {
    await island.rest();
    await waitFor(page, () => quarvel.chat.hasUnread());
    await page.evaluate(() =>
      quarvel.metha.displayWhenFreeFocus({ focus: 'menu', action: quarvel.metha.showWindow('SettingsWindow') }),
    );
    await island.press('messages:SupportButton');
    await waitFor(page, () => quarvel.environment.isScene('chat') && !quarvel.metha.isFocused());
  };
  await openChat();
  await page.fill('input', 'My troll sleeps');
  await page.press('input', 'Enter');
  await island.press('messages:Accept');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'rewardwindow');

  // The page closes before the present is paid: it stays in the chat.
  await island.reload();
  expect(await readGold(island)).toBe(gold);
  await openChat();
  server.trouble = ({ path }) => (path === '/chat/acceptGift' ? 'refuses' : undefined);
  await island.press('messages:Accept');
  await island.press('messages:Claim');
  await expect.poll(() => readGold(island)).toBeGreaterThan(gold);
  const paid = await readGold(island);
  server.trouble = () => undefined;
  await island.reload();
  await expect.poll(() => messages.at(-1)!.tag).toBe('takengift');
  expect([await readGold(island), await page.evaluate(() => quarvel.chat.hasUnread())]).toEqual([paid, false]);
}
