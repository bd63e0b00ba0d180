import { expect, test } from 'vitest';
import type { MakesOrder } from '../../model/components/MakesOrder';
import { Recipes } from '../../model/families/Recipes';
import { TestWorld } from '../../model/testing/TestWorld';

const fruits = ['wheat', 'candies', 'apple', 'strawberry'];

function startAtLevel(level: number, known: string[]) {
  const world = new TestWorld({ player: { level: level - 1 } });
  const { orders, unitsLibrary } = world.start();
  for (const code of known) unitsLibrary.openUnit({ code, stage: 0 });
  const choose = () => orders.chooseFreeRecipe()?.code;
  return { orders, choose, codes: Array.from({ length: 2000 }, choose) };
}

test.each([
  [1, fruits, [undefined]],
  [3, fruits, ['icecream']],
  [4, ['candies'], ['cookies']],
  [5, ['wheat', 'candies'], ['cookies', 'croissant', 'gingerbread']],
])('at level %i with the fruits %j, orders are chosen from %j', (level, known, expected) => {
  expect([...new Set(startAtLevel(level, known).codes)].sort()).toEqual(expected);
});

test('expensive recipes are chosen more often, and a recipe is never ordered twice at a time', () => {
  const { orders, choose, codes } = startAtLevel(6, fruits);
  const fraction = (code: string) => codes.filter((one) => one === code).length / codes.length;
  expect(fraction('caramelpie')).toBeCloseTo(0.4, 1);
  expect(fraction('cookies')).toBeCloseTo(0.22, 1);
  const held = Recipes.slice(1, 5).map(
    (recipe) => ({ recipe, unit: {}, onUpdateIngredients() {} }) as unknown as MakesOrder,
  );
  for (const maker of held) orders.addOrder(maker);
  expect(choose()).toBe('icecream');
});

test("a hero without a free cell can't cook, and returns with its order", () => {
  const world = new TestWorld({ player: { level: 1 }, units: { '5_5': { code: 'dwarf', stage: 1 } } });
  const { orders, harvested, counter, unitsLibrary, map } = world.start();
  unitsLibrary.openUnit({ code: 'wheat', stage: 0 });
  harvested.add('wheat', 2);
  world.wait(30_000);
  expect(orders.findCanCook()).toBeDefined();
  world.game.kickOut(map.getUnit(5, 5)!);
  expect([orders.findCanCook(), unitsLibrary.isHeroAvailable('dwarf')]).toEqual([undefined, true]);
  counter.trigger();
  expect(orders.makers.map(({ recipe, unit }) => [recipe?.code, unit.isRemoved])).toEqual([['icecream', false]]);
});
