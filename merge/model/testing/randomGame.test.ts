import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { playRandomly } from './playRandomly';

test('whatever the player does, the island keeps its rules', () => {
  expect(playRandomly({ level: composeLevel(), seed: 1, moves: 500 }).faults).toEqual([]);
});
