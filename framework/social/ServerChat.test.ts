import { beforeEach, expect, test, vi } from 'vitest';
import { Messages } from '../core/Messages';
import { DataLoader } from '../data/DataLoader';
import { makeServices } from '../data/testing/makeServices';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import type { RewardWindowOptions } from '../windows/reward/RewardWindow';
import { hasOpenGift, readChatMessage } from './ChatMessage';
import { cleanMessage } from './cleanMessage';
import { ServerChat } from './ServerChat';

type Answer = (answer?: unknown) => void;

let chat: ServerChat;
let conversation: unknown;
let isOnline: boolean;
/** Options of the last reward window. */
let opened: RewardWindowOptions | undefined;
const posted = vi.fn();
const stream = { enable: vi.fn(), disable: vi.fn() };
const closeAction = vi.fn();

beforeEach(() => {
  makeServices();
  vi.clearAllMocks();
  conversation = [];
  isOnline = true;
  const answer = (onSuccess?: Answer, onError?: Answer, value?: unknown) => (isOnline ? onSuccess : onError)?.(value);
  Object.assign(quarvel, {
    heroes: undefined,
    simple: undefined,
    restClient: {
      get: (_path: string, onSuccess?: Answer, onError?: Answer) => answer(onSuccess, onError, conversation),
      post: (path: string, body: unknown, onSuccess?: Answer, onError?: Answer) => {
        posted(path, body);
        answer(onSuccess, onError);
      },
    },
    user: { id: 'a/b', level: 2, episode: 0, registered: 0, save: vi.fn(), checkAvailable: () => true },
    friends: { getPlayer: () => ({ name: 'Ann' }) },
    paymentsHistory: { classify: () => 0, isPayer: () => true },
    environment: { isChatScene: () => true },
    consoleStream: stream,
    audio: { playSound: vi.fn() },
    scenes: { runningScene: () => ({ closeAction }) },
    metha: {
      whenFreeFocus: (callback: () => void) => callback(),
      openWindow: (_request: object, _name: string, options: RewardWindowOptions) => {
        opened = options;
      },
    },
  });
  Object.assign(levels, { currentGame: undefined, episodes: { reset: vi.fn() } });
  Messages.setDictionary({
    ChatGreetingMessage: 'Hi there!',
    ChatConsoleStreamSwitchOn: 'on',
    ChatConsoleStreamSwitchOff: 'off',
    'RestartWindow.AnErrorOccured': 'offline',
    'Friends.You': 'You',
  });
  chat = new ServerChat();
});

const say = (id: number, message: string, fields: object = {}) => ({
  id,
  message,
  postDate: `2024-04-0${id} 10:00`,
  isResponse: 1,
  readByUser: 1,
  ...fields,
});
const gift = (id: number, content: object, tag = 'gift') => say(id, JSON.stringify(content), { tag });
const textsOf = ({ messages }: ServerChat) => messages.map(({ text }) => text);

test('a conversation gets a line for each day, and damaged messages are skipped alone', () => {
  chat.load();
  expect(textsOf(chat)).toEqual(['Hi there!']);
  const sameDay = { postDate: '2024-04-01 11:00' };
  conversation = [
    say(1, 'a'),
    null,
    { message: 'no id' },
    say(2, 'b', sameDay),
    say(3, 'c', { postDate: 'soon' }),
    say(4, 'd'),
  ];
  chat.load();
  expect(textsOf(chat)).toEqual(['April 1, 2024', 'a', 'b', 'c', 'April 4, 2024', 'd']);
  expect(chat.hasUnread()).toBe(false);
  conversation = [say(1, 'a', { readByUser: 0 })];
  chat.load();
  expect(chat.hasUnread()).toBe(true);
});

test('an answer that arrives after the player has left the chat is announced', () => {
  const onUnread = vi.fn();
  chat.on('unreadChanged', onUnread);
  chat.leave();
  conversation = [say(1, 'a', { readByUser: 0 })];
  vi.advanceTimersByTime(120_000);
  expect(onUnread).toHaveBeenCalledOnce();
});

test('an answer that arrives while the player is in the chat is marked as read once', () => {
  conversation = [say(1, 'a', { readByUser: 0 })];
  chat.load();
  chat.load();
  expect(posted.mock.calls).toEqual([['/chat/markAsRead', { userid: 'a/b' }]]);
});

test('a message that cannot be sent returns to the text field', () => {
  const onReturn = vi.fn();
  chat.on('returnMessageBack', onReturn);
  isOnline = false;
  chat.postMessage('help');
  chat.postMessage('help');
  expect(onReturn.mock.calls).toEqual([['help'], ['help']]);
  expect(textsOf(chat)).toEqual(['offline']);
  expect(posted.mock.calls[0]).toMatchObject(['/chat/message', { message: 'help', payerlevel: 1, name: 'Ann' }]);
});

test('a gift is marked as taken with its payment, and reported until the server knows it', () => {
  conversation = [gift(1, { presents: [{ type: 'gold', amount: 5 }] })];
  chat.load();
  expect(chat.hasUnread()).toBe(true);
  chat.acceptGift(chat.messages.at(-1)!, true);
  chat.listRewards()[0]!.open();
  expect([opened?.reward, closeAction.mock.calls.length]).toEqual([{ gold: 5 }, 1]);
  isOnline = false;
  opened!.onTaken!();
  expect([posted.mock.calls, chat.listRewards(), chat.messages.filter(hasOpenGift)]).toEqual([[], [], []]);
  DataLoader.processSaveQueue();
  isOnline = true;
  chat = new ServerChat();
  chat.load();
  expect(chat.messages.filter(hasOpenGift)).toEqual([]);
  chat.acceptGift(chat.messages.at(-1)!, true);
  expect([chat.listRewards(), chat.hasUnread()]).toEqual([[], false]);
  expect(posted.mock.calls.filter(([path]) => path === '/chat/acceptGift').length).toBeGreaterThan(1);
  conversation = [gift(1, { presents: [{ type: 'gold', amount: 5 }] }, 'takengift')];
  posted.mockClear();
  chat.load();
  chat.load();
  expect(posted).not.toHaveBeenCalled();
});

test('a refused change of progress is reported and changes nothing', () => {
  conversation = [gift(1, { progress: { episode: '0', level: '7' } })];
  chat.load();
  const [, message] = chat.messages;
  isOnline = false;
  chat.acceptGift(message!, false);
  expect(chat.messages.filter(hasOpenGift)).toEqual([]);
  isOnline = true;
  DataLoader.processSaveQueue();
  expect([quarvel.user.level, posted.mock.calls]).toEqual([
    2,
    expect.arrayContaining([['/chat/acceptGift', { id: 1 }]]),
  ]);
  chat = new ServerChat();
  conversation = [gift(2, { progress: { episode: 0, level: 7 } })];
  chat.load();
  chat.acceptGift(chat.messages.at(-1)!, true);
  expect([quarvel.user.level, quarvel.user.save]).toEqual([7, expect.toSatisfy(({ mock }) => mock.calls.length === 1)]);
});

test.each([
  ['match3', { episode: 1, level: 3 }],
  ['merge', { episode: 0, level: 18 }],
] as const)('a change of progress to level 19 is accepted in a %s game', (type, place) => {
  quarvel.config.type = type;
  conversation = [gift(1, { progress: { episode: 1, level: 3 } })];
  chat.load();
  chat.acceptGift(chat.messages.at(-1)!, true);
  expect(quarvel.user).toMatchObject(place);
});

test('heroes, a background and the progress of a farm are gifts only in games that have them', () => {
  const setCurrent = vi.fn();
  const accept = vi.fn();
  conversation = [
    gift(1, { presents: [{ type: 'hla', amount: 1 }] }),
    gift(2, { metha: { simple: { current: '3' } } }),
    gift(3, { metha: { farm: { building: 2, quest: 0 } } }),
  ];
  const listGifts = () => {
    chat.load();
    return chat.messages.filter(hasOpenGift);
  };
  const mainObject: { readProgress?(offer: unknown): object | undefined } = {};
  Object.assign(quarvel.metha, { getMainObject: () => mainObject });
  expect(listGifts()).toEqual([]);
  mainObject.readProgress = (offer) => ('farm' in Object(offer) ? { question: 'Build a barn?', accept } : undefined);
  Object.assign(quarvel, { heroes: {}, simple: { amount: 3, setCurrent } });
  expect(listGifts().map(({ id }) => id)).toEqual([1, 3]);
  Object.assign(quarvel.simple!, { amount: 4 });
  const [, background, barn] = listGifts();
  chat.acceptGift(background!, true);
  chat.acceptGift(barn!, false);
  expect([setCurrent.mock.calls, accept.mock.calls]).toEqual([[[3]], []]);
});

test('the last request of the support team switches the console stream', () => {
  conversation = [say(1, '', { tag: 'stream_on' }), say(2, '', { tag: 'stream_off' })];
  chat.load();
  expect([stream.enable.mock.calls.length, stream.disable.mock.calls.length]).toEqual([0, 1]);
  conversation = [say(1, '', { tag: 'stream_on' })];
  chat.load();
  stream.enable.mock.calls[0]![0]();
  expect(posted).toHaveBeenCalledWith('/chat/message', expect.objectContaining({ tag: 'stream_off' }));
});

test.each([
  [
    {
      presents: [
        { type: 'booster2', amount: 3 },
        { type: 'lives', amount: '4' },
        { type: 'wardrobe', amount: 2 },
        { type: 'evil', amount: 1 },
        5,
      ],
    },
    { boosters: { 2: 3 }, lives: 4, wardrobe: 2 },
  ],
  [
    {
      presents: [
        { type: 'unit', code: 'wood', stage: 1, amount: 0 },
        { type: 'unit', code: 'wood', stage: 2, amount: '' },
      ],
    },
    {
      unit: [
        { code: 'wood', stage: 1, amount: 1 },
        { code: 'wood', stage: 2, amount: 1 },
      ],
    },
  ],
  [
    {
      presents: [
        { type: 'gold', amount: -5 },
        { type: 'constructor', amount: 1 },
      ],
    },
    undefined,
  ],
  [
    {
      presents: [
        { type: 'hl7', amount: 1 },
        { type: 'gold', amount: 5 },
      ],
    },
    { herolevels: [['7', 1]], gold: 5 },
  ],
  [{ presents: [{ type: 'hl7', amount: 1 }] }, undefined],
  [{ progress: { level: 'x' } }, undefined],
  ['no gift', undefined],
])('reads the gift %j', (content, reward) => {
  const message = readChatMessage(gift(1, content as object));
  expect(message?.gift?.presents).toEqual(reward);
});

test('a sent message has no line breaks, emoji or outer spaces', () => {
  expect(cleanMessage(' a\r\nb 😀\n')).toBe('ab \ufffd');
  expect(cleanMessage(' \n ')).toBe('');
});
