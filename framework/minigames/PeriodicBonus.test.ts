import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { PeriodicBonus } from './PeriodicBonus';
import { drawGift } from './windows/drawGift';

test('beginners get other gifts, and a locked bonus shows a notice instead of its window', () => {
  makeServices();
  const user = { episode: 0, prepareRewardByRich: (reward: object) => reward };
  const openWindow = vi.fn((next: () => void) => next());
  const showWindow = vi.fn((..._args: unknown[]) => openWindow);
  const create = vi.fn();
  Object.assign(quarvel, { user, metha: { showWindow }, notification: { create } });
  quarvel.config.type = 'match3';
  const bonus = new PeriodicBonus();
  expect(drawGift()).toEqual({ unlimitedLives: '30 minutes' });
  user.episode = 3;
  expect(drawGift()).toEqual({ gold: 50 });
  const done = vi.fn();
  bonus.openWindow(done);
  bonus.open();
  bonus.openWindow(done);
  expect(showWindow.mock.calls).toEqual([['MiniGameWindow']]);
  expect([create.mock.calls, done.mock.calls.length]).toEqual([[['messages:MiniGame.ClosedText']], 2]);
});
