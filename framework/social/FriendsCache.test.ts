import { expect, test, vi } from 'vitest';
import { Messages } from '../core/Messages';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { FriendsCache } from './FriendsCache';

const ann = { id: 'a', first_name: 'Ann', picture: { data: { url: 'ann.png' } } };
const bob = { id: 'b', first_name: 'Bob' };

test('friends are stored, and listeners are called only when their number grows', () => {
  makeServices();
  const friends = new FriendsCache();
  const onMore = vi.fn();
  friends.addFriendsUpdatedListener(onMore);
  expect(friends.haveData()).toBe(false);
  friends.setData([ann, bob]);
  friends.setData([ann]);
  expect(onMore).toHaveBeenCalledOnce();
  const later = new FriendsCache();
  expect([later.haveData(), later.listFriends()]).toEqual([true, [{ id: 'a', name: 'Ann', avatar: 'ann.png' }]]);
  expect([later.inApp('a'), later.inApp('b'), new FriendsCache(true).haveData()]).toEqual([true, false, false]);
});

test('a failed request for friends keeps the stored ones', () => {
  makeServices();
  let answer: [code: number, users?: (typeof ann)[]];
  const social = {
    isLoggedIn: () => true,
    listFriends: (callback: (...list: typeof answer) => void) => callback(...answer),
  };
  Object.assign(quarvel, { social, user: { reports: { reportAmountFriends: vi.fn() } } });
  const friends = new FriendsCache();
  const listAfter = (...next: typeof answer) => {
    answer = next;
    friends.reload();
    return friends.listIds();
  };
  expect(listAfter(0, [ann])).toEqual(['a']);
  expect([listAfter(1, []), listAfter(1)]).toEqual([['a'], ['a']]);
  expect(listAfter(0, [])).toEqual([]);
});

test('the player is called "You" until the platform returns a name, and listeners are called only after a change', () => {
  makeServices();
  Messages.setDictionary({ 'Friends.You': 'You' });
  Object.assign(quarvel, { user: { id: '__1' } });
  const friends = new FriendsCache();
  const onChange = vi.fn();
  friends.playerInfoChangedListeners.mission = onChange;
  expect(friends.getPlayer()).toMatchObject({ id: '__1', self: true, name: 'You' });
  quarvel.user.id = 'a';
  friends.updatePlayerInfo({ id: 'a', first_name: '' });
  expect(friends.getPlayer()).toEqual({ id: 'a', self: true, name: 'You' });
  onChange.mockClear();
  friends.updatePlayerInfo(ann);
  friends.updatePlayerInfo(ann);
  expect(onChange.mock.calls).toEqual([['a']]);
  expect(new FriendsCache().getPlayer()).toEqual({ id: 'a', self: true, name: 'Ann', avatar: 'ann.png' });
});
