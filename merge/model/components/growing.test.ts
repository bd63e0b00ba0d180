import { expect, test } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { pressBuild } from '../testing/pressBuild';
import { TestWorld } from '../testing/TestWorld';
import { Castle } from './Castle';
import { Fruit } from './Fruit';

const hours = 3_600_000;

/** Takes the prizes and collects the fruit, so that there are free cells for the next harvest. */
function harvest(world: TestWorld, x: number, y: number) {
  world.tap(x, y);
  world.wait(1000);
  for (const fruit of world.game.map.listAvailableUnits({ code: 'wheat', stage: 4 })) world.tap(fruit.x, fruit.y);
  world.wait(1000);
}

test('a plant has three different harvests, the first at once, and then withers', () => {
  const world = new TestWorld({ units: { '5_5': { code: 'wheat', stage: 3 } } });
  world.start();
  const crops = new Set<string>();
  for (const crop of [1, 2, 3]) {
    const ripe = world.describe();
    expect(ripe['5_5']).toMatch(/^wheat_3 holds (wheat_4 ?){4,6}$/);
    crops.add(ripe['5_5']!);
    world.restart();
    expect(world.describe()).toEqual(ripe);
    harvest(world, 5, 5);
    if (crop === 3) break;
    expect(world.game.map.getUnit(5, 5)?.findComponent(Fruit)?.timeToReady()).toBeCloseTo(3 * hours, -4);
    world.stop();
    world.wait(3 * hours);
    world.start();
  }
  expect(world.describe()['5_5']).toBe('wheat_5');
  expect(world.game.harvested.get('wheat')).toBeGreaterThanOrEqual(12);
});

test('top logs complete the scaffold, a worker builds the castle, and the castle has prizes every day', () => {
  const log = { code: 'wood', stage: 7 };
  const units = {
    '0_0': log,
    '1_0': log,
    '2_0': log,
    '3_0': log,
    '4_0': log,
    '5_0': log,
    '4_4': { code: 'wood', stage: 8 },
  };
  const world = new TestWorld({ units });
  world.start();
  for (const x of [0, 1, 2, 3]) world.tap(x, 0);
  world.restart();
  world.tap(4, 0);
  world.wait(1000);
  expect(world.describe()).toMatchObject({ '4_4': 'wood_9' });
  // A building site accepts no items.
  world.tap(5, 0);
  expect(world.hints.at(-1)).toBe('messages:cantCollectBuilding');

  pressBuild(world.game.map.getUnit(4, 4));
  world.wait(24 * hours + 5000);
  const castle = () => world.game.map.getUnit(4, 4)!;
  expect((castle().prizes as unknown[]).length).toBeGreaterThan(0);
  const finished = world.describe();
  world.restart();
  expect(world.describe()).toEqual(finished);
  world.tap(5, 4);
  expect(castle().findComponent(Castle)?.isCreatingPrize()).toBe(true);
  // 250 for the castle and 50 for its first prizes, minus two levels.
  expect(world.player).toMatchObject({ level: 2, exp: 180 });
});

test.each([
  ['magicplant', 8, 'crystal_3', 24],
  ['coinsplant', 1, 'coins_2', 6],
  ['energyplant', 2, '{"resource":true,"type":"energy","amount":35', 6],
  ['dragonmine', 0, '{"minigame":true}', 6],
])('%s has a new prize after each pause', (code, stage, prize, pause) => {
  const world = new TestWorld({ units: { '5_5': { code, stage } } });
  const prizes = () => world.describe()['5_5']!.split(' holds ')[1] ?? '';
  world.start();
  expect(prizes()).toContain(prize);
  world.tap(5, 5);
  world.wait(1000);
  if (world.game.stopped) world.start();
  expect(prizes()).toBe('');
  world.restart().map.getUnit(5, 5)?.getInfo();
  expect(prizes()).toBe('');
  world.wait(pause * hours);
  expect(prizes()).toContain(prize);
});

test("the mine can't be entered during a tutorial", () => {
  const world = new TestWorld({ units: { '5_5': { code: 'dragonmine', stage: 0 } } });
  const game = world.start();
  quarvel.metha.grabFocus('lesson');
  world.tap(5, 5);
  expect(world.describe()['5_5']).toContain('minigame');
  quarvel.metha.freeFocus('lesson');
  world.tap(5, 5);
  world.wait(300);
  expect(game.stopped).toBe(true);
});
