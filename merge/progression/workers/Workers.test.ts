import { expect, test, vi } from 'vitest';
import { DataLoader } from '../../../framework/data/DataLoader';
import { quarvel } from '../../../framework/quarvel';
import { Buildable } from '../../model/components/Buildable';
import { TestWorld } from '../../model/testing/TestWorld';
import type { Unit } from '../../model/Unit';

const minutes = 60_000;
const site = { code: 'wood', stage: 5, unbuilt: true, time: 10 * minutes };
const shortSite = { code: 'wood', stage: 4, unbuilt: true, time: minutes };
const source = { code: 'woodsource', stage: 1 };

const build = (unit?: Unit) => unit?.findComponent(Buildable)?.startBuilding();
const timeOf = (unit?: Unit) => unit?.findComponent(Buildable)?.time;

test('jobs go on while the game is closed; a job without its unit is dropped', () => {
  const world = new TestWorld({ player: { gold: 225 }, units: { '1_1': site, '3_1': shortSite, '5_1': site } });
  let game = world.start();
  expect(game.workers.buyBonusWorker()).toBe(true);
  for (const x of [1, 3, 5]) build(game.map.getUnit(x, 1));
  expect(game.workers.findFree()).toBeUndefined();
  world.stop();
  world.wait(4 * minutes);
  world.stored.delete('hollowmere_nosocial_map5_1');

  game = world.start();
  const [running, past, dropped] = game.workers.regular;
  expect(running!.getTimeLeft() / minutes).toBeCloseTo(6, 1);
  expect([past!.isBusy(), dropped!.isBusy()]).toEqual([true, false]);
  world.wait(3000);
  expect(past!.isBusy()).toBe(false);
  expect(Buildable.IsBuilt(game.map.getUnit(3, 1)!)).toBe(true);
  expect(game.workers.save().regular).toEqual([expect.objectContaining({ unit: { x: 1, y: 1 } }), null, null]);
});

test('a building that was finished while the game was closed is known when the scene enters', () => {
  const world = new TestWorld({ units: { '1_1': site, '3_1': shortSite } });
  const { map } = world.start();
  for (const x of [1, 3]) build(map.getUnit(x, 1));
  world.stop();
  world.wait(2 * minutes);
  const game = world.load();
  const onShowUp = vi.fn(() => game.workers.findLeastBusy(Buildable)?.getTimeLeft());
  game.onShowUp = onShowUp;
  game.showUp(() => {});
  expect(onShowUp).toHaveReturnedWith(0);
});

test('a save before the stored jobs are resumed keeps them', () => {
  const world = new TestWorld({ units: { '1_1': site } });
  build(world.start().map.getUnit(1, 1));
  world.stop();
  world.load().storeSave();
  expect(world.game.workers.countRegularFree()).toBe(1);
  expect(world.restart().workers.regular[0]!.isBusy()).toBe(true);
});

test('a building removed for lack of room frees its worker and keeps its progress', () => {
  const world = new TestWorld({ units: { '1_1': site } });
  const game = world.start();
  build(game.map.getUnit(1, 1));
  world.wait(4 * minutes);
  game.kickOut(game.map.getUnit(1, 1)!);
  expect(game.workers.countRegularFree()).toBe(2);
  world.wait(10 * minutes);
  expect(world.stored.has('hollowmere_nosocial_map1_1')).toBe(false);
  expect(timeOf(world.restart().map.getUnit(1, 1))).toBe(6 * minutes);
});

test("an instant worker that was removed for lack of room can't be hired", () => {
  const game = new TestWorld({ units: { '1_1': { code: 'worker', stage: 4 } } }).start();
  expect(game.workers.hasInstant()).toBe(true);
  game.kickOut(game.map.getUnit(1, 1)!);
  expect(game.workers.hasInstant()).toBe(false);
});

test("a job whose unit was removed doesn't overwrite the next unit on that cell", () => {
  const world = new TestWorld({ units: { '1_1': shortSite } });
  const game = world.start();
  build(game.map.getUnit(1, 1));
  game.map.getUnit(1, 1)?.remove();
  game.place({ code: 'wheat', stage: 0 }, { x: 1, y: 1 });
  world.wait(2 * minutes);
  expect(world.restart().map.getUnit(1, 1)?.getKey()).toBe('wheat_0');
});

test('an interrupted building keeps its progress, and a partial speed-up continues with the rest', () => {
  const world = new TestWorld({ units: { '1_1': site } });
  const unit = world.start().map.getUnit(1, 1)!;
  build(unit);
  const worker = world.game.workers.regular[0]!;
  world.wait(4 * minutes);
  worker.completeAssignment();
  expect(timeOf(unit)).toBe(6 * minutes);

  build(unit);
  let land = () => {};
  worker.onShowSpeedUp = (_unit, _milliseconds, finish) => {
    land = finish;
  };
  worker.speedUpPartially(5 * minutes, true);
  // The saved time is stored before its animation has ended.
  expect(worker.save()?.start).toBe(Date.now() - 5 * minutes);
  land();
  expect([worker.isBusy(), worker.getTimeLeft(), worker.getFullJobTime()]).toEqual([true, minutes, 5 * minutes]);
});

test('a paid speed-up survives a kill during its animation', () => {
  const world = new TestWorld({ units: { '1_1': site } });
  build(world.start().map.getUnit(1, 1));
  world.game.workers.regular[0]!.speedUp(() => {});
  DataLoader.processSaveQueue();
  const unit = world.crash().map.getUnit(1, 1)!;
  world.wait(3000);
  expect(Buildable.IsBuilt(unit)).toBe(true);
});

test('a bought worker comes at once, stays longer when bought again, and leaves when its job is done', () => {
  const world = new TestWorld({ player: { gold: 500 }, units: { '1_1': { ...site, time: 120 * minutes } } });
  const { workers, map } = world.start();
  build(map.getUnit(1, 1));
  workers.buyBonusWorker();
  const end = workers.bonusWorkerEnd!;
  workers.buyBonusWorker();
  expect([workers.countRegularTotal(), workers.bonusWorkerEnd! - end]).toEqual([3, 7 * 24 * 60 * minutes]);
  expect(workers.buyBonusWorker()).toBe(false);
  workers.bonusWorkerEnd = Date.now() + 60 * minutes;
  workers.runBonusWorkerTimeout();
  world.wait(61 * minutes);
  expect([workers.countRegularTotal(), workers.regular[0]!.isBusy()]).toEqual([2, true]);
});

test("old records are read: a plain list of jobs, and a bonus worker's time of purchase", () => {
  const { workers } = new TestWorld().start();
  workers.load([null, null]);
  expect(workers.countRegularFree()).toBe(2);
  workers.load({ bonusWorker: 1000 });
  const bonusWorkerEnd = 1000 + 7 * 24 * 60 * minutes;
  expect(workers.save()).toEqual({ regular: [null, null], bonusWorkerEnd, lastSpeedUp: 0 });
});

test('a mining task costs energy once, however often the button is pressed', () => {
  const world = new TestWorld({ units: { '1_1': source } });
  const unit = world.start().map.getUnit(1, 1)!;
  const mine = unit.getInfo()!.actions!.energy!.action;
  mine();
  mine();
  expect(world.game.workers.listBusy()).toHaveLength(1);
  expect(quarvel.lives.amount).toBe(72);
  world.wait(3000);
  expect(world.describe()['1_1']).toMatch(/^woodsource_1 holds wood_0 wood_0/);
});

test("the counter is told when a start adds the subscription's worker", () => {
  const world = new TestWorld();
  world.start();
  const { workers } = world.game;
  const updateCounter = vi.fn();
  workers.onChangeTotalAmount = updateCounter;
  Object.assign(quarvel, { subscription: { isActive: () => true, onChangeStateListeners: {} } });
  workers.runSpecialWorkers();
  Object.assign(quarvel, { subscription: undefined });
  expect([workers.countRegularTotal(), updateCounter.mock.calls.length]).toEqual([3, 1]);
});

test('a subscription that begins during the game brings its worker at once, and only one', () => {
  let isActive = false;
  const onChangeStateListeners: Record<string, () => void> = {};
  Object.assign(quarvel, { subscription: { isActive: () => isActive, onChangeStateListeners } });
  const { workers } = new TestWorld().start();
  const updateCounter = vi.fn();
  workers.onChangeTotalAmount = updateCounter;
  isActive = true;
  for (let report = 0; report < 2; report++) onChangeStateListeners.worker!();
  Object.assign(quarvel, { subscription: undefined });
  expect([workers.countRegularTotal(), updateCounter.mock.calls.length]).toEqual([3, 1]);
});
