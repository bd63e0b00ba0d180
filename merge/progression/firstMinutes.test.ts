import { expect, test } from 'vitest';
import { composeLevel } from '../../content/island/composeLevel';
import { quarvel } from '../../framework/quarvel';
import { ISO_NEIGHBORS } from '../model/Iso';
import { TestWorld } from '../model/testing/TestWorld';

const unitsOf = (world: TestWorld, code: string, stage: number) => world.game.map.listAvailableUnits({ code, stage });

/** Merges three equal units, moving them together first. */
function mergeThree(world: TestWorld, code: string, stage: number) {
  const { map } = world.game;
  const target = unitsOf(world, code, stage)[0]!;
  const place = ISO_NEIGHBORS.map((side) => ({ x: target.x + side.x, y: target.y + side.y })).find(({ x, y }) =>
    map.isEmpty(x, y),
  )!;
  const others = () => unitsOf(world, code, stage).filter((unit) => unit !== target);
  const beside = others().find((unit) => unit.distanceTo(target) === 1);
  if (!beside) world.drag(others()[0]!.x, others()[0]!.y, place.x, place.y);
  const last = others().at(-1)!;
  world.drag(last.x, last.y, target.x, target.y);
  world.wait(6000);
}

function tapAll(world: TestWorld, code: string, stage: number) {
  for (const { x, y } of unitsOf(world, code, stage)) world.tap(x, y);
  world.wait(3000);
}

test('a new player can merge the first hero, cook the first order and win the first land', () => {
  const world = new TestWorld({ level: composeLevel(), isNew: true });
  world.onWindow = (name, _subject, done) => {
    if (name !== 'FinishQuestWindow') return;
    world.game.addReward('exp', 20);
    (done as () => void)();
  };
  const { coins, wands, gameLevel } = world.start();
  expect([world.player.gold, coins, wands, quarvel.lives.amount, gameLevel.nextLevelThreshold()]).toEqual([
    15, 100, 0, 75, 20,
  ]);

  mergeThree(world, 'dwarf', 0);
  expect([world.game.unitsLibrary.getCurrentHero(), world.game.fogs.isOpened('fog1')]).toEqual(['dwarf', true]);
  for (const stage of [0, 1, 2]) mergeThree(world, 'wheat', stage);
  expect(gameLevel.getLevel()).toBe(2);

  world.restart();
  tapAll(world, 'wheat', 3);
  tapAll(world, 'wheat', 4);
  world.wait(30_000);
  expect(world.game.orders.findCanCook()?.cook()).toBe(true);
  world.wait(11_000);
  tapAll(world, 'dwarf', 1);
  tapAll(world, 'wands', 0);
  expect(world.game.wands).toBe(5);

  world.game.fogs.findFogReadyToOpen()?.open();
  world.wait(1000);
  world.returnToIsland();
  expect([world.game.fogs.isOpened('fog2'), world.game.wands]).toEqual([true, 0]);
  const island = world.describe();
  world.restart();
  expect(world.describe()).toEqual(island);
});
