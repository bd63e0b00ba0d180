import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Counter } from './Counter';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Creates a counter with three stages. The first run of the middle stage starts a timeout of 200 ms. */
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

test('a stage that becomes busy delays the later ones, and all stages run again afterwards', () => {
  const { counter, log } = createCounter();
  counter.trigger();
  expect(log).toEqual(['first']);
  vi.advanceTimersByTime(200);
  expect(log).toEqual(['first', 'worked', 'first', 'last']);
});

test('a delayed trigger does not make the counter active, and turnOff cancels all timeouts', () => {
  const { counter, log } = createCounter();
  counter.trigger(1000);
  expect(counter.isActive()).toBe(false);
  counter.setTimeout(() => log.push('too late'), 500);
  counter.turnOff();
  vi.advanceTimersByTime(2000);
  expect([log, counter.value]).toEqual([[], 1]);
});

test('no stage runs after a stage that calls turnOff', () => {
  const { counter, log } = createCounter();
  counter.registerStage(5, () => counter.turnOff());
  counter.trigger();
  expect(log).toEqual(['first']);
});

test('a timeout whose callback throws still lets the stages run', () => {
  const { counter, log } = createCounter();
  counter.setTimeout(() => {
    throw new Error('broken');
  }, 10);
  expect(() => vi.advanceTimersByTime(10)).toThrow('broken');
  expect(log).toEqual(['first']);
});
