import { expect, test } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { Families } from '../families/Families';
import { meadow } from '../testing/islandLevel';
import { TestWorld } from '../testing/TestWorld';
import type { Unit } from '../Unit';
import { Chest } from './Chest';

const chestAt = (world: TestWorld, x: number, y: number) => world.game.map.getUnit(x, y)?.findComponent(Chest) as Chest;
const keysOf = (units: readonly { code: string; stage: number }[]) =>
  units.map(({ code, stage }) => `${code}_${stage}`);

test('a chest contains exactly what it shows, also after a restart', () => {
  const world = new TestWorld({ units: { '5_5': { code: 'treasure', stage: 2 } } });
  world.start();
  const shown = keysOf(chestAt(world, 5, 5).listPrize());
  world.restart();
  world.onWindow = (_name, chest) => (chest as Chest).open();
  world.tap(5, 5);
  world.wait(1000);
  const found = world.game.map.listAvailableUnits().filter((unit) => unit.code !== 'dwarf');
  expect(keysOf(found).sort()).toEqual(shown.sort());
  expect(world.openedWindows).toContain('OpenChestWindow');
});

test('a hero chest is never empty, also when the player has all heroes', () => {
  const heroes = Object.values(Families).filter(({ type }) => type === 'hero');
  const last = heroes.map(({ code, units }, x) => [`${x}_0`, { code, stage: units.length - 1 }]);
  const game = new TestWorld({ units: Object.fromEntries(last) }).start();
  for (let x = 0; x < 50; x++) {
    const chest = game.createUnit({ code: 'herochest', stage: 0 });
    chest.x = x;
    expect(chest.findComponent(Chest)!.listPrize()).not.toEqual([]);
  }
});

test("a chest opens only with enough free cells, counting its own and not the dragged unit's", () => {
  const stone = { code: 'stone', stage: 3 };
  const cells = Array.from({ length: 15 }, (_, place) => [`${place % 4}_${(place / 4) | 0}`, stone]);
  const units = { ...Object.fromEntries(cells), '1_1': { code: 'treasure', stage: 0 } };
  const world = new TestWorld({ level: meadow(4), units });
  const { map } = world.start();
  const chest = chestAt(world, 1, 1);
  const free = (amount: number) => {
    for (const unit of map.listAvailableUnits(stone).slice(0, amount)) unit.remove();
  };
  free(chest.listPrize().length - 2);
  const held = map.listAvailableUnits(stone)[0]!;
  held.handleDragStart();
  chest.open();
  expect([world.hints, chestAt(world, 1, 1)]).toEqual([['messages:Spawn.nospace'], chest]);
  held.handleDragEnd();

  chest.setExtraPrizes({ code: 'wands', stage: 0 });
  free(2);
  chest.open();
  expect([map.listAvailableUnits({ code: 'wands' }).length, map.countEmptySlots()]).toEqual([1, 0]);
});

test('daily chests always contain energy, others only during the energy event', () => {
  const world = new TestWorld({
    units: { '2_2': { code: 'dailytaskchest', stage: 0 }, '7_7': { code: 'sacks', stage: 0 } },
  });
  world.start();
  quarvel.lives.setAmount(0);
  chestAt(world, 7, 7).open();
  expect(quarvel.lives.amount).toBe(0);
  chestAt(world, 2, 2).open();
  expect(quarvel.lives.amount).toBe(15);
});

test('the odds list all possible contents, most likely first', () => {
  new TestWorld().start();
  expect(Chest.ListPrizeProb({ code: 'treasure', stage: 0 })).toEqual({
    minAmount: 3,
    maxAmount: 5,
    types: [
      { code: 'rubies', stage: 0, prob: 31.25 },
      { code: 'rubies', stage: 1, prob: 31.25 },
      { code: 'coins', stage: 0, prob: 18.75 },
      { code: 'coins', stage: 1, prob: 18.75 },
    ],
  });
  // New players find no hero items yet, but see them in the list.
  const { types } = Chest.ListPrizeProb({ code: 'herochest', stage: 0 });
  expect(types.some(({ code }) => code === 'king')).toBe(true);
});

test('a dish turns into the prizes of its recipe', () => {
  const world = new TestWorld({ units: { '5_5': { code: 'dishes', stage: 8 } } });
  world.start();
  world.tap(5, 5);
  const found = world.game.map.listAvailableUnits().filter((unit: Unit) => unit.code !== 'dwarf');
  expect(keysOf(found).sort()).toEqual(['coins_1', 'wands_0', 'wands_1']);
});

test('an opened chest pays the energy that its window has shown, also after the end of the energy event', () => {
  const world = new TestWorld({ units: { '5_5': { code: 'treasure', stage: 2 } } });
  world.start();
  const chest = chestAt(world, 5, 5);
  const before = quarvel.lives.amount;
  expect(chest.isEnergyAvailable()).toBe(false);
  chest.open(chest.getEnergyAmount());
  expect(quarvel.lives.amount - before).toBe(chest.getEnergyAmount());
});
