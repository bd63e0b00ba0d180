import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { starveSaves } from './starveSaves';

test('on a device without room for a whole move, none of it is stored', () => {
  const { faults, refusals } = starveSaves({ level: composeLevel(), seed: 1, moves: 200 });
  expect(faults).toEqual([]);
  expect(refusals).toBeGreaterThan(5);
});
