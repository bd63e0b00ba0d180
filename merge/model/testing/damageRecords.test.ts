import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { damageRecords } from './damageRecords';

test('the game starts with any damaged value, and everything else is intact', () => {
  expect(damageRecords({ level: composeLevel(), seed: 1, starts: 100 }).faults).toEqual([]);
});
