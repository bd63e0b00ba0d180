import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { FriendsCache } from './FriendsCache';

const ann = { id: 'a', first_name: 'Ann', picture: { data: { url: 'ann.png' } } };
const bob = { id: 'b', first_name: 'Bob' };

test('friends are kept for the next run, and only more of them are news', () => {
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

test('the player is himself until his platform tells more; only changes are told', () => {
  makeServices();
  Object.assign(quarvel, { user: { id: '__1' } });
  const friends = new FriendsCache();
  const onChange = vi.fn();
  friends.playerInfoChangedListeners.mission = onChange;
  expect(friends.getPlayer()).toMatchObject({ id: '__1', self: true });
  quarvel.user.id = 'a';
  friends.updatePlayerInfo(ann);
  friends.updatePlayerInfo(ann);
  expect(onChange.mock.calls).toEqual([['a']]);
  expect(new FriendsCache().getPlayer()).toEqual({ id: 'a', self: true, name: 'Ann', avatar: 'ann.png' });
});
