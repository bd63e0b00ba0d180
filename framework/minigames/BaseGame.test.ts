import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { BaseGame } from './BaseGame';

test('a game ends once, also when it was stopped before, and nothing that it had planned comes after', () => {
  const { eventLogger, playSession } = makeServices();
  Object.assign(playSession, { set: vi.fn() });
  const game = new BaseGame();
  const [ended, planned] = [vi.fn(), vi.fn()];
  game.on('finish', ended);
  game.counter.setTimeout(planned, 500);
  game.stop();
  game.finish({ coins: 5 });
  game.finish({ coins: 7 });
  vi.advanceTimersByTime(1000);
  expect(ended.mock.calls).toEqual([[{ coins: 5 }]]);
  expect(eventLogger.logEvent).toHaveBeenCalledOnce();
  expect([game.running, planned.mock.calls.length]).toEqual([false, 0]);
});
