import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { killAtRandom } from './killAtRandom';

test.each([
  ['a new player', true],
  ['a player who has all lands', false],
])('whenever the game is killed, %s finds everything that he did', (_who, isNew) => {
  expect(killAtRandom({ level: composeLevel(), seed: 1, moves: 60, isNew }).faults).toEqual([]);
});
