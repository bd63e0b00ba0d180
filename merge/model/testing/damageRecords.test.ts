import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { damageRecords } from './damageRecords';

test('whatever is damaged in a stored game, it starts, and the rest is whole', () => {
  expect(damageRecords({ level: composeLevel(), seed: 1, starts: 100 }).faults).toEqual([]);
});
