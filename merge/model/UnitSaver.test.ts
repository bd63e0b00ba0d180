import { expect, test } from 'vitest';
import { quarvel } from '../../framework/quarvel';
import { TestWorld } from './testing/TestWorld';

const wheat = { code: 'wheat', stage: 0 };

test('saved cells are counted once, and a lost write is reported at the next start', () => {
  const world = new TestWorld({ units: { '1_1': wheat } });
  world.start();
  const { unitSaver } = quarvel;
  expect(unitSaver.amount).toBe(2);
  unitSaver.update(5, 5, wheat);
  unitSaver.update(5, 5, { ...wheat, stage: 1 });
  unitSaver.remove(7, 7);
  expect([unitSaver.amount, unitSaver.load(5, 5)?.stage]).toEqual([3, 1]);
  world.stop();
  world.stored.delete('hollowmere_nosocial_map5_5');
  const requests: [string, unknown][] = [];
  Object.assign(quarvel, { restClient: { post: (...request: [string, unknown]) => requests.push(request) } });
  world.load();
  expect(requests).toMatchObject([['/units/verify/player', { savedAmount: 3 }]]);
});

test("the server's island replaces the local one, and units without a cell wait for a free one", () => {
  const world = new TestWorld({ units: { '1_1': wheat, '2_2': wheat } });
  world.start();
  const apple = { code: 'apple', stage: 0 };
  quarvel.unitSaver.updateInfo([
    { x: 0, y: 0, data: { code: 'dwarf', stage: 1 } },
    { x: 3, y: 3, data: wheat },
    { x: 3, y: 3, data: apple, kickout: true },
  ]);
  expect(quarvel.unitSaver.amount).toBe(2);
  // The page restarts with the server's data.
  world.stop();
  world.start();
  const units = Object.values(world.describe());
  expect(units.sort()).toEqual(['apple_0', 'dwarf_1', 'wheat_0']);
});
