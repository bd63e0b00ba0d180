import { beforeEach, expect, test, vi } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import type { GameBase } from './game/GameBase';
import { Tutorial } from './Tutorial';

const game = { onChangeOutcomeListeners: {} } as GameBase;
const show = vi.fn();
let next: () => void;

function start(steps: number): Tutorial {
  const tutorial = new Tutorial({
    list(toNext) {
      next = toNext;
      return Array.from({ length: steps }, (_, step) => () => show(step));
    },
  });
  tutorial.setGame(game);
  tutorial.start();
  return tutorial;
}

const listEvents = () => vi.mocked(quarvel.eventLogger.logEvent).mock.calls.map(([name]) => name);

beforeEach(() => {
  makeServices();
  show.mockClear();
});

test('each step is shown, can be repeated, and is reported until the end', () => {
  const tutorial = start(2);
  tutorial.remindStep();
  next();
  next();
  next();
  tutorial.remindStep();
  expect(show.mock.calls.flat()).toEqual([0, 0, 1]);
  expect(listEvents()).toEqual([
    'tutorial_step_1',
    'tutorial_begin',
    'tutorial_step_2',
    'fb_mobile_tutorial_completion',
    'tutorial_complete',
  ]);
});

test.each([
  ['is stopped', (tutorial: Tutorial) => tutorial.stop()],
  ['outlives its game', () => game.onChangeOutcomeListeners.tutorial!(1)],
])('a tutorial that %s shows and reports nothing more', (_, end) => {
  const tutorial = start(2);
  end(tutorial);
  next();
  expect([tutorial.isRunning(), show.mock.calls.flat(), listEvents()]).toEqual([
    false,
    [0],
    ['tutorial_step_1', 'tutorial_begin'],
  ]);
});
