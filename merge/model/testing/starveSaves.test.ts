import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { starveSaves } from './starveSaves';

test('without storage for a whole move, none of it is saved', () => {
  const { faults, refusals } = starveSaves({ level: composeLevel(), seed: 1, moves: 200 });
  expect(faults).toEqual([]);
  expect(refusals).toBeGreaterThan(5);
});
