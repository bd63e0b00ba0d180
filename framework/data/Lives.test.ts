import { expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { Lives } from './Lives';
import { makeServices } from './testing/makeServices';
import { User } from './User';

const MINUTE = 60_000;
const key = 'hollowmere_nosocial_lives';

/** Creates the player's energy from a record that was stored `ago` minutes ago. */
function start(record?: { amount: number; max: number }, ago = 0): Lives {
  makeServices();
  quarvel.user = new User();
  if (record) DataLoader.save(key, { ...record, ws: ago ? Date.now() - ago * MINUTE : undefined });
  return new Lives();
}

test.each([
  { ago: 10, missing: 5, amount: 83, left: 2 },
  { ago: 20, missing: 3, amount: 85, left: 3 },
  { ago: -60, missing: 3, amount: 82, left: 3 },
])('after $ago minutes with $missing missing there are $amount', ({ ago, missing, amount, left }) => {
  const lives = start({ amount: 85 - missing, max: 85 }, ago);
  expect([lives.amount, lives.calcTimeLeft()]).toEqual([amount, left * MINUTE]);
  expect(lives.isRegenerateRunning()).toBe(amount < 85);
});

test('spent energy refills one unit at a time and calls the listeners', () => {
  const lives = start();
  const onChange = vi.fn();
  lives.onChangeAmountListeners.test = onChange;
  lives.setMaxAmount(75);
  lives.setAmount(75);
  vi.advanceTimersByTime(10 * MINUTE);
  lives.setAmount(73);
  onChange.mockClear();
  vi.advanceTimersByTime(3 * MINUTE + 1000);
  expect([lives.amount, onChange.mock.calls.length]).toEqual([74, 1]);
  vi.advanceTimersByTime(20 * MINUTE);
  expect([lives.amount, lives.isRegenerateRunning()]).toEqual([75, false]);
  DataLoader.processSaveQueue();
  expect(DataLoader.load(key)).toEqual({ amount: 75, max: 75 });
});

test('a reward counts as progress and can exceed the maximum, where nothing refills', () => {
  const lives = start({ amount: 5, max: 5 });
  const { progressCompare } = quarvel.user;
  lives.give(10);
  expect(quarvel.user.progressCompare).toBeGreaterThan(progressCompare);
  lives.take();
  expect([lives.amount, lives.isFull(), lives.isRegenerateRunning()]).toEqual([14, true, false]);
  lives.setAmount(-3);
  expect([lives.amount, lives.isEmpty(), lives.isRegenerateRunning()]).toEqual([0, true, true]);
});
