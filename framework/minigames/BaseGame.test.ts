import { expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { BaseGame } from './BaseGame';

test("finish emits once, also after stop, and planned steps don't run any more", () => {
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
