import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { CommunityManager } from './CommunityManager';
import { Metha } from './Metha';

/** Starts the game from a link with the given promotion. */
function openLink(promotion: string) {
  const { restClient } = makeServices();
  const open = vi.fn();
  Object.assign(quarvel, { user: { id: 'me/1' }, windows: { open, isActive: () => true } });
  quarvel.config.isNative = false;
  quarvel.metha = new Metha();
  quarvel.metha.focus = false;
  vi.spyOn(console, 'log').mockReturnValue();
  vi.stubGlobal('location', { search: `?promo=${promotion}` });
  return { manager: new CommunityManager(), post: restClient.post, open };
}

test('a community link offers its reward until the player has taken it', () => {
  const { manager, post, open } = openLink('Summer_24-b');
  const [path, , onSuccess] = post.mock.lastCall!;
  expect([path, manager.listRewards()]).toEqual(['/community/me%2F1/Summer_24-b', []]);
  onSuccess({ gold: 5, coins: '5', unit: [{ code: 'wheat', stage: 0 }, { code: 'wheat' }], worker: 'for ever' });
  manager.listRewards()[0]!.open();
  const [name, { reward, onTaken }] = open.mock.lastCall!;
  expect([name, reward]).toEqual(['RewardWindow', { gold: 5, unit: [{ code: 'wheat', stage: 0 }] }]);
  expect(manager.listRewards()).toHaveLength(1);
  onTaken();
  expect(manager.listRewards()).toEqual([]);
});

test.each([undefined, 'none', { error: 7 }, { gold: '5' }])(
  'an invalid server response gives no reward: %j',
  (answer) => {
    const { manager, post } = openLink('Summer_24-b');
    post.mock.lastCall![2](answer);
    expect(manager.listRewards()).toEqual([]);
  },
);

test.each(['', '..%2F..%2Funits', 'summer%3Fid=2', 'summer%23', '%2e%2e'])(
  'a link that somebody has made up sends our request nowhere else: "%s"',
  (promotion) => expect(openLink(promotion).post).not.toHaveBeenCalled(),
);
