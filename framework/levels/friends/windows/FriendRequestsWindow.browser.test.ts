import { beforeEach, expect, test } from 'vitest';
import { play } from '../../../../engine/testing/startEngine';
import { dressGame } from '../../../../merge/styles/dressGame';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { FbButton } from '../../../social/views/FbButton';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { FriendRequest } from '../FriendRequest';
import { FriendRequestView } from '../views/FriendRequestView';
import { FriendRequestsWindow } from './FriendRequestsWindow';

let notProcessed: FriendRequest[];
let isLoggedIn: boolean;
let window: FriendRequestsWindow;

beforeEach(async () => {
  await startToolkit({ width: 1334, height: 750, dress: dressGame });
  const { TYPE_ASK_HELP_COINS: type } = FriendRequest;
  notProcessed = [0, 1, 2, 3, 4, 5].map((id) => new FriendRequest({ id, from: 'ann', type }));
  isLoggedIn = false;
  Object.assign(levels, { friendRequests: { notProcessed, markSeen: () => {} } });
  Object.assign(quarvel, {
    friends: { getById: () => ({ id: 'ann', name: 'Ann' }) },
    user: {},
    flags: {},
    // The window asks the player to log in, with images of its own.
    social: { isLoggedIn: () => isLoggedIn, isInitialized: () => true },
    toolbar: { updateItems: () => {} },
  });
  quarvel.windows.register('FriendRequestsWindow', FriendRequestsWindow);
  window = quarvel.windows.open('FriendRequestsWindow') as FriendRequestsWindow;
  await expect.poll(() => window.initializedSuccess).toBe(true);
});

test('the inbox closes with its last request, also when a waiting one was answered on another device', async () => {
  notProcessed[4]!.onRemoveListener();
  for (const id of [0, 1, 2, 3, 5]) notProcessed[id]!.onRemoveListener();
  await expect.poll(() => window.closed).toBe(true);
});

test('rows that still move when another one is removed end in the places of the first rows', () => {
  const listRows = () => {
    const rows: FriendRequestView[] = [];
    window.runForAllChildren((node) => void (node instanceof FriendRequestView && node.visible && rows.push(node)));
    return rows.sort((a, b) => b.y - a.y).map(({ request, y }) => ({ id: request.id, y }));
  };
  const places = listRows().map(({ y }) => y);
  notProcessed[3]!.onRemoveListener();
  play(0.1);
  notProcessed[2]!.onRemoveListener();
  play(1);
  expect(listRows()).toEqual([5, 4, 0, 1].map((id, index) => ({ id, y: places[index] })));
});

test('the offer to log in disappears when the player logs in to answer a request', async () => {
  const countOffers = () => {
    let offers = 0;
    window.runForAllChildren((node) => void (node instanceof FbButton && offers++));
    return offers;
  };
  expect(countOffers()).toBe(1);
  isLoggedIn = true;
  notProcessed[0]!.onRemoveListener();
  await expect.poll(countOffers).toBe(0);
});
