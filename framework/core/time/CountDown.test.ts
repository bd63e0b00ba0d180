import { beforeEach, expect, test, vi } from 'vitest';
import { appVisibility } from '../platform/appVisibility';
import { CountDown } from './CountDown';
import { cancelTimer } from './cancelTimer';
import { LongTimeout } from './LongTimeout';

// The ticker starts once and is shared by all tests: never reset the clock.
vi.useFakeTimers();

beforeEach(() => appVisibility.setHidden(false));

test('ticks every second and finishes once, at the first tick after its end', () => {
  const onTick = vi.fn();
  const onFinish = vi.fn();
  const countDown = new CountDown(2500, { onTick, onFinish });
  vi.advanceTimersByTime(2000);
  expect(onFinish).not.toHaveBeenCalled();
  vi.advanceTimersByTime(2000);
  expect(onTick).toHaveBeenLastCalledWith(0);
  expect(onFinish).toHaveBeenCalledOnce();
  expect([countDown.isRunning(), countDown.getTimeLeft()]).toEqual([false, 0]);

  countDown.resetTimeLeft(5000);
  countDown.stop();
  vi.advanceTimersByTime(60_000);
  expect(countDown.getTimeLeft()).toBe(5000);
  expect(onFinish).toHaveBeenCalledOnce();
});

test('a countdown that throws is reported, still finishes and does not stop the others', () => {
  const onFinish = vi.fn();
  const others = vi.fn();
  const broken = () => {
    throw new Error('broken view');
  };
  new CountDown(1500, { onTick: broken, onFinish });
  new CountDown(1500, { onFinish: others });
  const reports = [1, 2, 3].filter(() => {
    try {
      vi.advanceTimersByTime(1000);
      return false;
    } catch (error) {
      return (error as Error).message.startsWith('Countdown failed');
    }
  });
  expect(reports).toHaveLength(2);
  expect(others).toHaveBeenCalledOnce();
  expect(onFinish).toHaveBeenCalledOnce();
});

test('while the page is hidden, only countdowns with pauseOnGameHide pause', () => {
  const patient = vi.fn();
  const strict = vi.fn();
  new CountDown(10_000, { onFinish: patient, pauseOnGameHide: true });
  new CountDown(10_000, { onFinish: strict });
  appVisibility.setHidden(true);
  const born = new CountDown(3000, { pauseOnGameHide: true });
  vi.advanceTimersByTime(60_000);
  expect([strict.mock.calls.length, patient.mock.calls.length, born.isRunning()]).toEqual([1, 0, true]);
  appVisibility.setHidden(false);
  vi.advanceTimersByTime(9000);
  expect(patient).not.toHaveBeenCalled();
  vi.advanceTimersByTime(2000);
  expect(patient).toHaveBeenCalledOnce();
});

test('cancelTimer ends timeouts and countdowns of any length', () => {
  const onEnd = vi.fn();
  for (const delay of [0, 1000, 1001, 90_000]) cancelTimer(new LongTimeout(onEnd, delay));
  cancelTimer(setTimeout(onEnd, 10));
  vi.advanceTimersByTime(100_000);
  expect(onEnd).not.toHaveBeenCalled();
  new LongTimeout(onEnd, 0);
  expect(onEnd).not.toHaveBeenCalled();
  new LongTimeout(onEnd, 5000);
  vi.advanceTimersByTime(6000);
  expect(onEnd).toHaveBeenCalledTimes(2);
});
