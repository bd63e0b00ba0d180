/*
 * Plays a conversation with the support team against a local server whose chat is answered here.
 * The array of messages is the server's side of the chat: requests from the page add to it, change
 * its entries or fetch it whole. The test accepts the same present twice, first with a reload
 * before the payment and then with a refused confirmation, and checks that the gold is paid once.
 */
import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import { waitFor } from './openGame';
import { GameServer, type Received } from './support/GameServer';
import { Island } from './support/Island';

interface Message {
  id: number;
  message: string;
  isResponse: 0 | 1;
  readByUser: 0 | 1;
  postDate: string;
  tag?: string;
}

let server: GameServer;
let messages: Message[];
beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
  messages = [];
  server.answers.chat = answerChat;
});
afterEach(() => server.stop());

const write = (message: string, { isResponse = 1, tag }: Partial<Message> = {}) => {
  // Ids count from 1 in the order of writing. They stay unique because messages are never removed.
  const id = messages.length + 1;
  messages.push({ id, message, isResponse, readByUser: 0, postDate: new Date().toISOString(), tag });
};

/** A support team that answers every message with a present. */
function answerChat({ path, body }: Received): unknown {
  // `Object` turns a missing body into an empty object, so that requests without one can be
  // destructured too.
  const { message, id } = Object(body) as { message: string; id: string };
  if (path === '/chat/message') {
    write(message, { isResponse: 0 });
    write(JSON.stringify({ presents: [{ type: 'gold', amount: 7 }] }), { tag: 'gift' });
  }
  if (path === '/chat/markAsRead') for (const one of messages) one.readByUser = 1;
  // Ids are compared as strings, because the request carries the id as text. An unknown id makes
  // `Object.assign` throw.
  if (path === '/chat/acceptGift') Object.assign(messages.find((one) => String(one.id) === id)!, { tag: 'takengift' });
  return path.startsWith('/chat/messages/') ? messages : {};
}

test('a message to the support team is answered with a present, which arrives once', async () => {
  // Gives the player something unread from the start. `openChat` waits for an unread message
  // before it opens the settings.
  write('messages:Claim <b>%{gameTitle}</b>');
  const island = await Island.open([], { server });
  const { page } = island;
  const openChat = async () => {
    await island.rest();
    await waitFor(page, () => quarvel.chat.hasUnread());
    await page.evaluate(() =>
      quarvel.metha.display({ focus: 'menu', action: quarvel.metha.showWindow('SettingsWindow') }),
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
  expect(await page.evaluate(() => quarvel.user.gold)).toBe(1000);
  await openChat();
  // The server doesn't learn that the present is taken.
  server.trouble = ({ path }) => (path === '/chat/acceptGift' ? 'refuses' : undefined);
  await island.press('messages:Accept');
  await island.press('messages:Claim');
  await waitFor(page, () => quarvel.user.gold > 1000);
  // The balance is remembered after the payment and compared after the next reload, where a second
  // payment of the same present would raise it.
  const gold = await page.evaluate(() => quarvel.user.gold);
  server.trouble = () => undefined;
  await island.reload();
  // The present is the last of three messages, after the greeting and the player's own. Only a
  // repeated request to accept it can set this tag now that the server answers again.
  await expect.poll(() => messages.at(-1)!.tag).toBe('takengift');
  expect(await page.evaluate(() => [quarvel.user.gold, quarvel.chat.hasUnread()])).toEqual([gold, false]);
});
