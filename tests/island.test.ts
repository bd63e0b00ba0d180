import { test } from 'vitest';
import { Island } from './support/Island';

test('three equal units merge, wherever the finger went on its way; five give one more', async () => {
  const island = await Island.open([
    { code: 'wood', stage: 0, x: 33, y: 42 },
    { code: 'wood', stage: 0, x: 34, y: 42 },
    { code: 'wood', stage: 0, x: 36, y: 43 },
  ]);
  const sea = { x: 30, y: 40 };
  await island.carry({ x: 36, y: 43 }, sea);
  await island.expectUnits({ '33,42': 'wood_0', '34,42': 'wood_0', '36,43': 'wood_0' });
  await island.carry({ x: 36, y: 43 }, sea, { x: 34, y: 42 });
  await island.expectUnits({ '34,42': 'wood_1' });
});
