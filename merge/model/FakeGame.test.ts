import { expect, test } from 'vitest';
import { FakeGame } from './FakeGame';
import { Families } from './families/Families';
import { meadow } from './testing/islandLevel';
import { TestWorld } from './testing/TestWorld';
import { Unit } from './Unit';

test('every unit can be created and read without a running game', () => {
  new TestWorld().load().stop();
  new FakeGame(meadow(4));
  const prize = { code: 'wood', stage: 6 };
  for (const { code, units } of Object.values(Families))
    for (const stage of units.keys()) expect(new Unit({ code, stage, prize, unbuilt: true }).getKey()).toBeTruthy();
});
