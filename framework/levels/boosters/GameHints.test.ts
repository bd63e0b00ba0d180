import { expect, test } from 'vitest';
import { makeServices } from '../../data/testing/makeServices';
import { levels } from '../../levelsNamespace';
import { GameHints } from './GameHints';

test('hints are counted across restarts, but not on a passed level', () => {
  makeServices();
  let isCurrent = true;
  levels.currentGame = { level: { isCurrentLevel: () => isCurrent } } as never;
  new GameHints().addHint();
  const hints = new GameHints();
  hints.addHint();
  isCurrent = false;
  hints.addHint();
  hints.reset();
  expect([hints.usedHints, new GameHints().usedHints]).toEqual([2, 2]);
  isCurrent = true;
  hints.reset();
  expect(new GameHints().usedHints).toBe(0);
});
