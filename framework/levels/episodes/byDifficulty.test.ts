import { expect, test } from 'vitest';
import { byDifficulty } from './byDifficulty';
import type { Level } from './Level';

const levelOf = (...kinds: string[]) =>
  ({
    isHard: () => kinds.includes('hard'),
    isTricky: () => kinds.includes('tricky'),
    episode: { isBonusRound: () => kinds.includes('bonus') },
  }) as Level;

test('a level has the look of its greatest difficulty that the game has', () => {
  const looks = { regular: 'plain', hard: 'red', tricky: 'blue', bonus: 'gold' };
  expect(byDifficulty(undefined, looks)).toBe('plain');
  expect(byDifficulty(levelOf('hard'), looks)).toBe('red');
  expect(byDifficulty(levelOf('hard', 'tricky'), looks)).toBe('blue');
  expect(byDifficulty(levelOf('hard', 'bonus'), looks)).toBe('gold');
  expect(byDifficulty(levelOf('hard', 'tricky'), { ...looks, tricky: undefined })).toBe('red');
  expect(byDifficulty(levelOf('tricky'), looks, (look) => look !== 'blue')).toBe('plain');
});
