import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Counter } from './Counter';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A counter with three stages; the middle one has some work of 200 ms. */
function createCounter() {
  const counter = new Counter();
  const log: string[] = [];
  let hasWork = true;
  counter.registerStage(20, () => log.push('last'));
  counter.registerStage(0, () => log.push('first'));
  counter.registerStage(10, () => {
    if (hasWork) counter.setTimeout(() => log.push('worked'), 200);
    hasWork = false;
  });
  return { counter, log };
}

test('a stage that gets busy holds the later ones up, and when it is done all run again', () => {
  const { counter, log } = createCounter();
  counter.trigger();
  expect(log).toEqual(['first']);
  vi.advanceTimersByTime(200);
  expect(log).toEqual(['first', 'worked', 'first', 'last']);
});

test('a delayed trigger holds nothing up, and a stopped game does nothing more', () => {
  const { counter, log } = createCounter();
  counter.trigger(1000);
  expect(counter.isActive()).toBe(false);
  counter.setTimeout(() => log.push('too late'), 500);
  counter.turnOff();
  vi.advanceTimersByTime(2000);
  expect([log, counter.value]).toEqual([[], 1]);
});

test('no stage runs after the one that stops the game', () => {
  const { counter, log } = createCounter();
  counter.registerStage(5, () => counter.turnOff());
  counter.trigger();
  expect(log).toEqual(['first']);
});

test('work that fails does not hold the game for ever', () => {
  const { counter, log } = createCounter();
  counter.setTimeout(() => {
    throw new Error('broken');
  }, 10);
  expect(() => vi.advanceTimersByTime(10)).toThrow('broken');
  expect(log).toEqual(['first']);
});
