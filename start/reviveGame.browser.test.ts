import { expect, test, vi } from 'vitest';
import { director } from '../engine';
import { makeServices } from '../framework/data/testing/makeServices';
import { quarvel } from '../framework/quarvel';
import { reviveGame } from './reviveGame';

test('a frozen game in the phone app reloads once; a paused one offers the player a reload', () => {
  makeServices();
  const ask = vi.fn();
  Object.assign(quarvel, {
    allInitialized: true,
    metha: { isFocused: () => false, display: ask, showWindow: vi.fn() },
  });
  /** Reports an error and returns the reaction; `drawn` lists the half seconds in which a frame is drawn. */
  const outcome = (...drawn: number[]) => {
    const reload = vi.fn();
    ask.mockClear();
    for (const halfSecond of [1, 2]) {
      reviveGame(reload);
      if (drawn.includes(halfSecond)) director.totalFrames++;
      vi.advanceTimersByTime(500);
    }
    return { reloads: reload.mock.calls.length, questions: ask.mock.calls.length };
  };
  expect(outcome(1, 2)).toEqual({ reloads: 0, questions: 0 });
  quarvel.allInitialized = false;
  // A slow phone may draw no frames during a healthy start.
  expect([outcome(2), outcome()]).toEqual(Array(2).fill({ reloads: 0, questions: 0 }));
  quarvel.allInitialized = true;
  expect(outcome(2)).toEqual({ reloads: 0, questions: 1 });
  const refuse = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('The app allows no storage', 'SecurityError');
  });
  expect(outcome()).toEqual({ reloads: 0, questions: 0 });
  expect(document.getElementById('startScreen')?.textContent).toContain('Reload');
  refuse.mockRestore();
  expect(outcome()).toEqual({ reloads: 1, questions: 0 });
  // A second freeze right after the reload: another reload would lead to an endless loop.
  expect(outcome()).toEqual({ reloads: 0, questions: 0 });
  expect(document.getElementById('startScreen')?.textContent).toContain('Reload');
  director.totalFrames++;
  vi.advanceTimersByTime(60_000);
  expect(document.getElementById('startScreen')).toBeNull();
  director.pause();
  // A hidden page draws no frames.
  expect(outcome()).toEqual({ reloads: 0, questions: 0 });
  vi.useRealTimers();
});
