import { expect, test } from 'vitest';
import { DataLoader } from '../../../framework/data/DataLoader';
import { quarvel } from '../../../framework/quarvel';
import { pressBuild } from '../testing/pressBuild';
import { TestWorld } from '../testing/TestWorld';
import { Buildable } from './Buildable';
import { InstantWorker } from './InstantWorker';

const minute = 60_000;
const master = { code: 'worker', stage: 4 };
const site = (minutes: number) => ({ code: 'wood', stage: 7, unbuilt: true, time: minutes * minute });

test('a merged building has to be built by a worker, and pays when it is finished', () => {
  const wood = { code: 'wood', stage: 2 };
  const world = new TestWorld({ units: { '1_1': wood, '2_1': wood, '5_5': wood } });
  world.start();
  world.drag(5, 5, 1, 1);
  world.wait(2000);
  const coins = world.game.coins;
  world.restart();
  const unit = world.game.map.getUnit(1, 1)!;
  expect([unit.getKey(), Buildable.IsBuilt(unit), unit.isMergeable(unit)]).toEqual(['wood_3', false, false]);
  pressBuild(unit);
  world.wait(42_000);
  expect([Buildable.IsBuilt(unit), world.game.coins - coins]).toEqual([true, 2]);
  expect(world.events.filter(({ type }) => type === 'build')).toHaveLength(1);
});

test('a building finished in the hand brings its stars into the merge', () => {
  const wood = { code: 'wood', stage: 3 };
  const world = new TestWorld({ units: { '1_1': wood, '2_1': wood, '5_5': { ...wood, unbuilt: true, time: minute } } });
  const { map } = world.start();
  const stars: unknown[] = [];
  Object.assign(quarvel.missionManager, {
    findByType: () => ({ isRunning: () => true }),
    dispatchEvent: (_type: string, { amount }: { amount: number }) => stars.push(amount),
  });
  const held = map.getUnit(5, 5)!;
  pressBuild(held);
  held.handleDragStart();
  world.wait(2 * minute);
  held.handleDragMove(1, 1);
  held.handleDragEnd();
  expect([world.describe()['1_1'], stars]).toEqual(['wood_4', [10]]);
});

test('the instant worker finishes the site below, and the time used is not restored', () => {
  const world = new TestWorld({ units: { '1_1': site(40), '5_5': site(40), '8_8': master } });
  world.start();
  world.drag(8, 8, 1, 1);
  const worker = () => world.game.map.listAvailableUnits({ code: 'worker' })[0]!;
  // A working instant worker can't be moved.
  expect(worker().isMoveable()).toBe(false);
  DataLoader.processSaveQueue();
  world.crash();
  world.wait(5500);
  expect(Buildable.IsBuilt(world.game.map.getUnit(1, 1)!)).toBe(true);
  world.restart();
  expect(worker().findComponent(InstantWorker)?.limit).toBe(20 * minute);

  pressBuild(world.game.map.getUnit(5, 5));
  world.wait(5 * minute);
  world.drag(worker().x, worker().y, 5, 5);
  world.wait(7000);
  expect(world.game.map.getUnit(5, 5)?.findComponent(Buildable)?.time).toBe(15 * minute);
  expect(world.game.map.listAvailableUnits({ code: 'worker' }).map((unit) => unit.stage)).toEqual([0]);
});
