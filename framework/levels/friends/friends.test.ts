import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { findBeatenFriend } from './findBeatenFriend';
import { HelpOffers } from './HelpOffers';
import { SocialBountyManager } from './SocialBountyManager';
import { SocialFriendRequests } from './SocialFriendRequests';
import { SocialFriendSorter } from './SocialFriendSorter';
import { SocialProgress } from './SocialProgress';

let storage: FakeStorage;
const friends = Object.fromEntries([...'abcd'].map((id) => [id, { id, name: id }]));
const friendsCache = {
  listIds: () => Object.keys(friends),
  listFriends: () => Object.values(friends),
  getById: (id: string) => friends[id],
  inApp: (id: string) => id in friends,
  addFriendsUpdatedListener: () => {},
};
const post = vi.fn();
/** The server's inbox, and its positions of friends. */
let inboxAnswer: unknown;
let positions: { id: string; [field: string]: unknown }[];
const get = vi.fn((path: string, onSuccess: (answer: unknown) => void) => {
  const ids = path.split('/').at(-1)!.split(',');
  onSuccess(path.startsWith('/progress/') ? positions.filter(({ id }) => ids.includes(id)) : inboxAnswer);
});
/** Success callbacks of the platform's open dialogs. */
let dialogs: (() => void)[];
const user = {
  id: 'me/1',
  gold: 100,
  episode: 3,
  setGold: (gold: number) => Object.assign(user, { gold }),
  onChangeGold() {},
};

/** Starts the services with what is stored. */
function start(): void {
  vi.clearAllTimers();
  DataLoader.processSaveQueue();
  Object.assign(makeServices(storage).synchronizer, { synced: true });
  Object.assign(quarvel, { friends: friendsCache, user, restClient: { post, get } });
  Object.assign(quarvel.config, { type: 'board', debugMode: false });
  quarvel.social.sendRequest = (_ids, _key, onSuccess = () => {}) => void dialogs.push(onSuccess);
  Object.assign(quarvel.social, { bountyFactor: 1 });
  quarvel.invitalbleFriends = { listFriends: () => [{ id: 'x' }] } as never;
  quarvel.dailyTasks = { addProgress: vi.fn() } as never;
  levels.episodes = { getAmountEpisodes: () => 30 } as never;
  levels.progress = new SocialProgress();
  levels.friendSorter = new SocialFriendSorter();
}

beforeEach(() => {
  vi.clearAllMocks();
  storage = new FakeStorage();
  inboxAnswer = [];
  positions = [];
  dialogs = [];
  user.gold = 100;
  start();
});

const openInbox = () => {
  const inbox = new SocialFriendRequests();
  levels.friendRequests = inbox;
  return inbox;
};
const gift = { id: 7, fromUserId: 42, type: 13 };

test('a present is paid once, whatever is tapped and returned again', () => {
  const inbox = openInbox();
  inboxAnswer = [gift, { id: 8 }, null, { ...gift, id: 9, type: 2 }, gift];
  inbox.serverReload();
  expect(inbox.notProcessed.map(({ id }) => id)).toEqual([7]);
  const [request] = inbox.notProcessed;
  for (let tap = 0; tap < 3; tap++) request!.process();
  expect(user.gold).toBe(100);
  for (const sent of dialogs) sent();
  expect([user.gold, inbox.existNotProcessed()]).toEqual([110, false]);
  // The server then forgets the present, so the request waits until the payment is stored.
  expect(post).not.toHaveBeenCalled();
  DataLoader.processSaveQueue();
  expect(post.mock.calls).toEqual([['/friendrequests/delete/me%2F1/a', { id: 7 }]]);

  // The page closes, and the server hasn't deleted the request yet.
  start();
  const restarted = openInbox();
  const listAfter = (answer: unknown) => {
    inboxAnswer = answer;
    vi.advanceTimersByTime(11 * 60_000);
    return restarted.notProcessed.map(({ id }) => id);
  };
  expect(() => listAfter({ sorry: 1 })).toThrow('FriendRequests.onServerLoad data type is - object');
  expect(listAfter([gift])).toEqual([]);
  expect(post).toHaveBeenCalledTimes(2);
  // Once the server has forgotten the request, the same id means a new one.
  expect([listAfter([]), listAfter([gift])]).toEqual([[], [7]]);
});

test('a present that an older version has paid is not offered again', () => {
  DataLoader.save(DataLoaderTypes.FRIEND_REQUESTS, { notProcessed: [], processedIds: [gift.id] });
  inboxAnswer = [gift];
  for (let visit = 0; visit < 2; visit++) {
    start();
    const inbox = openInbox();
    inbox.serverReload();
    expect(inbox.existNotProcessed()).toBe(false);
  }
});

test('an answer from before a present was taken is ignored when it arrives late', () => {
  const inbox = openInbox();
  inboxAnswer = [gift];
  inbox.serverReload();
  const answers: ((answer: unknown) => void)[] = [];
  const answerLater = (_path: string, onSuccess: (answer: unknown) => void) => void answers.push(onSuccess);
  get.mockImplementationOnce(answerLater).mockImplementationOnce(answerLater);
  inbox.markSeen();
  inbox.notProcessed[0]!.process();
  for (const sent of dialogs) sent();
  inbox.markSeen();
  answers[1]!([]);
  answers[0]!([gift]);
  expect(inbox.existNotProcessed()).toBe(false);
});

test('the inbox is requested again a minute after a failed request', () => {
  get.mockImplementationOnce(((_path: string, _onSuccess: unknown, onError: () => void) => onError()) as never);
  const inbox = openInbox();
  inbox.serverReload();
  inboxAnswer = [gift];
  vi.advanceTimersByTime(61_000);
  expect(inbox.existNotProcessed()).toBe(true);
});

test('a request that was answered on another device leaves the inbox when it opens', () => {
  const inbox = openInbox();
  inboxAnswer = [gift, { ...gift, id: 8 }];
  inbox.serverReload();
  const [request] = inbox.notProcessed;
  inboxAnswer = [{ ...gift, id: 8 }];
  inbox.markSeen();
  request!.process();
  for (const sent of dialogs) sent();
  expect([inbox.notProcessed.map(({ id }) => id), user.gold]).toEqual([[8], 100]);
});

test('a question is answered on the server after the platform has sent the message', () => {
  const inbox = openInbox();
  inboxAnswer = [{ id: 'q', fromUserId: 'a', type: 12 }];
  inbox.serverReload();
  inbox.notProcessed[0]!.process();
  expect(post).not.toHaveBeenCalled();
  dialogs[0]!();
  expect(post).toHaveBeenCalledWith('/friendrequests/create/me%2F1/a', { toUserId: 'a', type: 13 });
  expect(quarvel.dailyTasks.addProgress).toHaveBeenCalledOnce();
});

test('friends’ positions are read one by one, ranked, and updated by distance', () => {
  const progress = levels.progress as SocialProgress;
  positions = [
    { id: 'a', episode: 9, level: 2 },
    { id: 'b', episode: 40, level: 3 },
    { id: 'c', episode: 'x' },
    { id: 'd', episode: 3, level: 0, progress: 5 },
    { id: 'stranger', episode: 1, level: 1 },
  ];
  progress.reload(true);
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/progress/a,b,c,d']);
  expect(progress.getLeaders().map(({ id, rating }) => [id, rating])).toEqual([
    ['b', 450],
    ['a', 138],
    ['d', 51],
  ]);
  get.mockClear();
  vi.advanceTimersByTime(ONE_DAY + 1);
  progress.reload();
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/progress/c,d', '/progress/a,b']);
});

test('a friend who hasn’t moved for five days gets help once in two weeks', () => {
  const progress = levels.progress as SocialProgress;
  openInbox();
  positions = [
    ['a', 2, 3],
    ['b', 5, 1],
    ['c', 5, 7],
    ['d', 1, 0],
  ].map(([id, episode, level]) => ({ id: String(id), episode, level }));
  progress.reload(true);
  vi.advanceTimersByTime(5 * ONE_DAY + 1);
  progress.reload();
  const list = () => progress.getStuckFriends().map(({ id }) => id);
  expect(list()).toEqual(['c', 'b', 'a']);
  progress.sendStuckFriendsHelp(progress.getStuckFriends(), () => {});
  dialogs[0]!();
  expect(post).toHaveBeenCalledTimes(3);
  expect(list()).toEqual(['d']);
});

test("a friend who was asked isn't asked again for a day", () => {
  const listIds = () => levels.friendSorter.listInactiveFriends().map(({ id }) => id);
  expect(listIds()).toEqual(['x']);
  levels.friendSorter.markUsed(['x']);
  start();
  vi.advanceTimersByTime(23 * ONE_HOUR);
  expect(listIds()).toEqual([]);
  vi.advanceTimersByTime(ONE_HOUR);
  expect(listIds()).toEqual(['x']);
});

test('a bounty is paid once, after the friends were asked, and announced until it is taken', () => {
  const inbox = openInbox();
  quarvel.flags.noviral = false;
  // Without level results, stars aren't a prize.
  quarvel.starChest = {} as never;
  const bounties = new SocialBountyManager();
  bounties.sendIfNeed();
  bounties.sendIfNeed();
  expect(inbox.notProcessed.map(({ type }) => type)).toEqual([8]);
  // Five candidates: one for 5 gold, three for 10; the last one isn't enough for the others.
  const prizes = bounties.listPrizes();
  expect(prizes.map(({ gift, friends }) => [gift, friends.length])).toEqual([
    [{ gold: 5 }, 1],
    [{ gold: 10 }, 3],
  ]);
  expect([bounties.collect(prizes[0]!), bounties.collect(prizes[0]!), user.gold]).toEqual([true, false, 105]);
  expect(new SocialBountyManager().listPrizes()).toEqual(prizes.slice(1));
});

test('help is offered once per interval, and both offers of moves share an interval', () => {
  Object.assign(user, { checkAvailable: () => true });
  const openWindow = vi.fn();
  quarvel.metha = { openWindow } as never;
  quarvel.rewardedAdsManager = { isAvailable: () => true } as never;
  const onEarned = vi.fn();
  expect(HelpOffers.showIfCan('addmovesvideo', onEarned)).toBe(true);
  expect(openWindow).toHaveBeenCalledWith(expect.anything(), 'HelpFromFriendsWindow', 'addmovesvideo', onEarned);
  const isOffered = () => (['addmoves', 'addmovesvideo', 'addlivesvideo'] as const).map(HelpOffers.isAvailable);
  start();
  expect(isOffered()).toEqual([false, false, true]);
  vi.advanceTimersByTime(ONE_HOUR);
  expect(isOffered()).toEqual([true, true, true]);
  user.gold = 49;
  expect(isOffered()).toEqual([false, true, true]);
  quarvel.config.type = 'merge';
  expect(isOffered()).toEqual([false, false, false]);
});

test('reaching a new level overtakes the friends on it', () => {
  Object.assign(user, { checkAvailable: () => true });
  positions = [
    { id: 'stranger', episode: 3, level: 1 },
    { id: 'c', episode: 3, level: 1 },
  ];
  (levels.progress as SocialProgress).reload(true);
  const level = { episodeNo: 3, levelNo: 1, isRegular: () => true, isNew: () => true };
  const find = (changes: object) => findBeatenFriend({ ...level, ...changes } as never)?.id;
  expect([find({}), find({ levelNo: 2 }), find({ isNew: () => false })]).toEqual(['c', undefined, undefined]);
});
