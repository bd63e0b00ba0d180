import { expect, test } from 'vitest';
import { RandomGenerator } from './Random';

const letters = [...'ABCDEFGHIJ'];

test('the same seed gives the same numbers on every device', () => {
  const random = new RandomGenerator();
  const draw = (seed: number | string, amount: number) => {
    random.seed(seed);
    return Array.from({ length: amount }, () => random.nextInt());
  };
  expect(draw(0, 5)).toEqual([12345, 1406932606, 654583808, 1358247936, 2138638336]);
  expect(draw(1, 3)).toEqual([1103527590, 377401600, 333417792]);
  expect(draw(7, 3)).toEqual([1282168116, 642666240, 1164563200]);
  expect(draw(-42.9, 3)).toEqual(draw(42, 3));
  expect(draw(Number.NaN, 1)).toEqual([12345]);
  expect(random.strToInt('abc')).toBe(97098099);

  random.seed(42);
  expect(letters.slice(0, 5).map(() => random.random(0, 99))).toEqual([58, 51, 91, 69, 75]);
  random.seed(42);
  expect(random.shuffle(letters.slice(0, 5)).join('')).toBe('CDEBA');
  random.seed('abc');
  expect(random.choose(letters)).toBe('F');
});

test('a draw with its own seed, or from an empty list, does not change the shared sequence', () => {
  const random = new RandomGenerator();
  random.seed(5);
  const next = random.nextInt();
  random.seed(5);
  expect(random.random(0, 9, 42)).toBe(random.random(0, 9, 42));
  random.random(0, 9, false);
  expect(random.choose([])).toBeUndefined();
  expect(random.nextInt()).toBe(next);
});
