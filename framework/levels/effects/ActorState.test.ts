import { expect, test, vi } from 'vitest';
import { type ActorAnimation, ActorState } from './ActorState';

test.each<[string, ActorAnimation, number, ActorAnimation, boolean]>([
  ['an attack waits for a cure', 'heal', 100, 'attack1', false],
  ['a cure interrupts an attack', 'attack1', 100, 'heal', true],
  ['a hit interrupts an attack', 'attack4', 100, 'hurt', true],
  ['a hit is ignored right after another', 'hurt', 200, 'hurt2', false],
  ['a later hit starts again', 'hurt', 400, 'hurt2', true],
  ['a dead character feels nothing', 'die', 5000, 'hurt', false],
  ['a dead character can be revived', 'die', 100, 'revive', true],
])('%s', (_case, first, milliseconds, second, expected) => {
  vi.useFakeTimers({ now: 0 });
  const state = new ActorState();
  state.start(first);
  vi.advanceTimersByTime(milliseconds);
  expect(state.start(second)).toBe(expected);
  vi.useRealTimers();
});
