import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { playRandomly } from './playRandomly';

test('random moves break no rule', () => {
  expect(playRandomly({ level: composeLevel(), seed: 1, moves: 500 }).faults).toEqual([]);
});

test('a new player reaches the next levels with random moves', () => {
  const { faults, world } = playRandomly({ level: composeLevel(), seed: 10, moves: 2000, isNew: true });
  expect(faults).toEqual([]);
  expect(world.game.gameLevel.getLevel()).toBeGreaterThan(2);
});
