import { expect, test } from 'vitest';
import { mergeBonus } from './mergeBonus';

const wheat = { code: 'wheat', stage: 0 };

test.each([
  [3, 1, 0, 5],
  [4, 1, 1, 5],
  [5, 2, 0, 9],
  [6, 2, 1, 9],
  [7, 2, 2, 9],
  [8, 3, 0, 9],
  [9, 4, 0, 17],
  [10, 4, 1, 17],
  [12, 5, 0, 17],
  [17, 8, 0, 33],
  [20, 9, 0, 33],
])('%i equal units merge into %i new ones and leave %i', (count, bonus, keepLast, next) => {
  expect(mergeBonus(wheat, count)).toEqual({ bonus, keepLast, next });
});

test('merging many hero items creates one hero', () => {
  expect(mergeBonus({ code: 'dwarf', stage: 0 }, 9)).toEqual({ bonus: 1, keepLast: 6, next: 5 });
});
