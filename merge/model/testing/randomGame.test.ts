import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { playRandomly } from './playRandomly';

test('whatever the player does, the island keeps its rules', () => {
  expect(playRandomly({ level: composeLevel(), seed: 1, moves: 500 }).faults).toEqual([]);
});

test('a new player who does whatever comes to his mind gets on', () => {
  const { faults, world } = playRandomly({ level: composeLevel(), seed: 10, moves: 2000, isNew: true });
  expect(faults).toEqual([]);
  expect(world.game.gameLevel.getLevel()).toBeGreaterThan(2);
});
