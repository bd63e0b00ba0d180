import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { syncAtRandom } from './syncAtRandom';

test('however the server fails, it has in the end what the player has, and so has his next device', () => {
  const { faults, requests } = syncAtRandom({ level: composeLevel(), seed: 1, moves: 200 });
  expect(faults).toEqual([]);
  expect(requests).toBeGreaterThan(50);
});
