import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { killAtRandom } from './killAtRandom';

test.each([
  ['a new player', true],
  ['a player with all lands', false],
])('after a crash at any moment, %s has everything from the last move or the one before', (_player, isNew) => {
  expect(killAtRandom({ level: composeLevel(), seed: 1, moves: 60, isNew }).faults).toEqual([]);
});
