import { expect, test, vi } from 'vitest';
import { ReportStream } from '../../framework/core/errors/ReportStream';
import { DataLoader } from '../../framework/data/DataLoader';
import { quarvel } from '../../framework/quarvel';
import { islandLevel, meadow } from './testing/islandLevel';
import { TestWorld } from './testing/TestWorld';
import { Unit } from './Unit';
import type { UnitRecord } from './UnitRecord';

const wheat = { code: 'wheat', stage: 0 };
const hero = { code: 'dwarf', stage: 1 };
const fill = (size: number, record: UnitRecord): Record<string, UnitRecord> =>
  Object.fromEntries(
    Array.from({ length: size * size }, (_, place) => [`${place % size}_${(place / size) | 0}`, record]),
  );

test('three units merge into one of the next stage, which pays and survives a reload', () => {
  const world = new TestWorld({ units: { '3_3': wheat, '4_3': wheat, '6_6': wheat } });
  const game = world.start();
  world.drag(6, 6, 3, 3);
  expect(world.describe()).toMatchObject({ '3_3': 'wheat_1' });
  expect([game.map.getUnit(4, 3), game.map.getUnit(6, 6)]).toEqual([undefined, undefined]);
  expect([game.coins, world.player.exp]).toEqual([101, 1]);
  expect(game.flights.leaveOut('coins', game.coins)).toBe(100);
  world.wait(2000);
  expect(game.flights.leaveOut('coins', game.coins)).toBe(101);
  expect(world.events.map(({ type }) => type)).toEqual(['spawn', 'merge']);
  const before = world.describe();
  world.restart();
  expect(world.describe()).toEqual(before);
});

test('a unit that is merged before its view appears gets no view', () => {
  const better = { code: 'wheat', stage: 1 };
  const world = new TestWorld({
    units: { '3_3': wheat, '4_3': wheat, '6_6': wheat, '3_4': better, '7_7': better },
  });
  const { map } = world.start();
  const seen: unknown[] = [];
  map.onAdd = (_layer, _x, _y, value) => void seen.push(value);
  world.drag(6, 6, 3, 3);
  world.drag(7, 7, 3, 4);
  world.wait(2000);
  expect(seen.filter((one) => one instanceof Unit).map((unit) => unit.getKey())).toEqual(['wheat_2']);
});

test('a merge and the progress of its quests are in the same save', () => {
  const king = { code: 'king', stage: 2 };
  const world = new TestWorld({ units: { '3_3': king, '4_3': king, '6_6': king } });
  world.start().quests.startQuests([{ id: 'king_3' }]);
  world.drag(6, 6, 3, 3);
  DataLoader.processSaveQueue();
  const { quests, unitsLibrary } = world.crash();
  expect(quests.quests.find(({ id }) => id === 'king_3')?.isFinished()).toBe(true);
  expect(unitsLibrary.isOpened({ code: 'king', stage: 3 })).toBe(true);
});

test('stopping the game drops the dragged unit, which can merge', () => {
  const world = new TestWorld({ units: { '3_3': wheat, '4_3': wheat, '6_6': wheat } });
  const unit = world.start().map.getUnit(6, 6)!;
  unit.handleDragStart();
  unit.handleDragMove(3, 3);
  world.restart();
  expect(world.describe()).toMatchObject({ '3_3': 'wheat_1' });
  expect(world.game.coins).toBe(101);
});

test('a drop on a single unit takes its cell, and one on forbidden ground returns', () => {
  const level = islandLevel(['.....', '.....', '..0..', '.....']);
  const world = new TestWorld({ level, units: { '1_1': wheat, '3_1': wheat, '0_3': { code: 'fruitshop', stage: 0 } } });
  world.start();
  world.drag(1, 1, 3, 1);
  const cells = Object.keys(world.describe()).filter((cell) => world.describe()[cell] === 'wheat_0');
  expect(cells).toContain('3_1');
  expect(cells).toHaveLength(2);
  const before = world.describe();
  world.drag(3, 1, 2, 2);
  expect(world.describe()).toEqual(before);
});

test('a fully grown crystal merges with any group, but only when dragged', () => {
  const crystal = { code: 'crystal', stage: 3 };
  const world = new TestWorld({ units: { '2_2': wheat, '3_2': wheat, '4_2': crystal, '7_7': wheat } });
  world.start();
  world.drag(7, 7, 2, 2);
  expect(world.describe()).toMatchObject({ '2_2': 'wheat_1', '4_2': 'crystal_3' });
  world.game.place(wheat, { x: 5, y: 5 });
  world.game.place(wheat, { x: 6, y: 5 });
  world.drag(4, 2, 5, 5);
  expect(world.describe()).toMatchObject({ '5_5': 'wheat_1' });
  expect(Object.values(world.describe())).not.toContain('crystal_3');
});

test('units merge without a drop on them in films', () => {
  const units = Object.fromEntries(['1_1', '2_1', '3_1', '5_5', '6_5', '8_8'].map((cell) => [cell, wheat]));
  const world = new TestWorld({ units });
  const { map } = world.start();
  quarvel.config.wysiwygMode = true;
  Object.assign(quarvel.flags, { wysiwyg: { automerge: true } });
  const unit = map.getUnit(8, 8)!;
  unit.handleDragStart();
  unit.handleDragMove(1, 1);
  unit.handleDragMove(7, 5);
  expect(map.getUnit(1, 1)?.getKey()).toBe('wheat_1');
  unit.handleDragEnd();
  expect(map.getUnit(7, 5)?.getKey()).toBe('wheat_1');
  expect(map.getUnit(5, 5)).toBeUndefined();
});

test('gifts without a free cell wait until there is room', () => {
  const world = new TestWorld({ level: meadow(3), units: { ...fill(3, wheat), '0_0': hero } });
  const game = world.start();
  game.addUnits(game.createUnit({ code: 'worker', stage: 4 }));
  game.spawn([game.createUnit({ code: 'treasure', stage: 2 })], undefined, { fromNode: true });
  expect(Object.keys(world.describe())).toHaveLength(9);
  world.restart();
  expect(Object.values(world.describe())).not.toContain('worker_4');
  for (const x of [1, 2]) world.game.map.getUnit(x, 2)?.remove();
  world.game.counter.trigger();
  expect(Object.values(world.describe())).toEqual(expect.arrayContaining(['worker_4', 'treasure_2']));
  expect(world.game.workers.hasInstant()).toBe(true);
  expect(quarvel.unitSaver.loadKickOuts()).toEqual([]);
});

test("a unit that can't be restored goes on waiting, and no unit is restored twice", () => {
  const world = new TestWorld({ units: { '1_1': wheat } });
  const entries = [wheat, { code: 'wheat', stage: 3, prizes: ['unicorn_1'] }, { code: 'apple', stage: 0 }];
  const kickOuts = entries.map((data) => ({ x: 5, y: 5, data, kickout: true }));
  world.stored.set('hollowmere_nosocial_unit_saver_kickouts', JSON.stringify(kickOuts));
  for (const _ of [1, 2]) {
    expect(() => world.start()).toThrow('not restored');
    world.stop();
  }
  expect(quarvel.unitSaver.loadKickOuts()).toEqual([kickOuts[1]]);
  expect(Object.values(world.describe()).sort()).toEqual(['apple_0', 'dwarf_1', 'wheat_0', 'wheat_0']);
});

test('an unknown unit blocks its cell and stays saved, and a damaged record frees its cell', () => {
  const world = new TestWorld({ level: meadow(4), units: { '1_1': { code: 'unicorn', stage: 7 }, '2_1': wheat } });
  world.stored.set('hollowmere_nosocial_map2_2', '{"code":"wheat","sta');
  const game = world.start();
  world.drag(2, 1, 1, 1);
  world.drag(2, 1, 2, 2);
  expect(world.describe()).toMatchObject({ '2_2': 'wheat_0' });
  game.addUnits(Array.from({ length: 20 }, () => game.createUnit({ code: 'apple', stage: 0 })));
  world.restart();
  expect(Object.keys(world.describe())).toHaveLength(15);
  expect(world.stored.get('hollowmere_nosocial_map1_1')).toBe('{"code":"unicorn","stage":7}');
});

test('prizes without a free cell stay on the unit, also after a reload and a move', () => {
  const plant = { code: 'wheat', stage: 3 };
  const stones = fill(4, { code: 'stone', stage: 3 });
  const world = new TestWorld({ level: meadow(4), units: { ...stones, '0_0': hero, '1_1': plant } });
  const game = world.start();
  const prizes = () => (world.game.map.listAvailableUnits(plant)[0]!.prizes as unknown[]).length;
  const all = prizes();
  for (const [x, y] of [
    [3, 3],
    [3, 2],
  ] as const)
    game.map.getUnit(x, y)?.remove();
  world.tap(1, 1);
  expect([prizes(), world.hints]).toEqual([all - 2, ['messages:Spawn.nospace']]);
  world.drag(1, 1, 2, 1);
  const before = world.describe();
  world.restart();
  expect(world.describe()).toEqual(before);
});

test("prizes stay the same when a login changes the player's id, before or during the game", () => {
  const world = new TestWorld({ units: { '3_3': { code: 'wood', stage: 9 } } });
  world.start();
  const growNext = () => {
    world.tap(3, 3);
    world.wait(25 * 3_600_000);
    return world.describe()['3_3'];
  };
  const ready = growNext();
  world.player.setId('ann');
  world.restart();
  expect(world.describe()['3_3']).toBe(ready);

  const readyNext = growNext();
  world.onLoadPage = () => world.player.setId('ann of the north');
  world.restart();
  expect(world.describe()['3_3']).toBe(readyNext);
  expect(readyNext).toMatch(/^wood_9 holds \w/);
});

test('castles and generators return to the cells of the level, the most advanced of each kind', () => {
  const level = islandLevel(['G.......', '........', '......S.', '........', '........'], {
    G: { code: 'woodgenerator', stage: 0 },
    S: { code: 'stone', stage: 9 },
  });
  const low = { code: 'woodgenerator', stage: 1 };
  const high = { code: 'woodgenerator', stage: 2, mined: 2 };
  // A new version of the level has swapped the places of both buildings.
  const world = new TestWorld({ level, units: { '3_3': low, '6_2': high, '0_0': { code: 'stone', stage: 10 } } });
  world.start();
  expect(world.describe()).toMatchObject({ '0_0': 'woodgenerator_2', '6_2': expect.stringContaining('stone_10') });
  expect(Object.values(world.describe()).filter((unit) => unit.startsWith('woodgenerator'))).toHaveLength(1);
  expect(world.game.map.getUnitWithHead(7, 3)?.getKey()).toBe('stone_10');
});

test('losing the first hero restarts the game of a new player only', () => {
  const report = vi.spyOn(ReportStream.prototype, 'send').mockReturnValue();
  const units = { '1_1': wheat };
  const beginner = new TestWorld({ units });
  beginner.stored.delete('hollowmere_nosocial_map9_9');
  beginner.start();
  expect(beginner.describe()).toEqual({});
  expect(beginner.loggedEvents).toContain('noheroes_clear_units');
  expect(report).toHaveBeenCalledTimes(1);
  const expert = new TestWorld({ units, player: { level: 2 } });
  expert.stored.delete('hollowmere_nosocial_map9_9');
  expert.start();
  expect(expert.describe()).toMatchObject({ '1_1': 'wheat_0' });
});

test('a completed hero turns its remaining items into coins', () => {
  const world = new TestWorld({
    units: { '0_0': hero, '5_5': { code: 'king', stage: 2 }, '6_6': { code: 'king', stage: 0 } },
  });
  const game = world.start();
  game.place({ code: 'king', stage: 3 }, { x: 2, y: 2 });
  game.onUnitAvailable(game.map.getUnit(2, 2)!);
  game.spawn([game.createUnit({ code: 'king', stage: 1 })], { x: 8, y: 8 });
  world.wait(2000);
  expect(world.describe()).toMatchObject({ '5_5': 'coins_2', '6_6': 'coins_0', '8_8': 'coins_1' });
});

test('an old save keeps its level, and invalid amounts get their initial value', () => {
  const world = new TestWorld();
  const stored = { gameLevel: { value: 4, exp: 30 }, coins: 'many', wands: -5, harvested: { wheat: 3 } };
  world.stored.set('hollowmere_nosocial_level_0x0', JSON.stringify(stored));
  const game = world.start();
  expect([world.player.level, world.player.exp, game.coins, game.wands]).toEqual([4, 30, 100, 0]);
  expect(game.harvested.get('wheat')).toBe(3);
  game.addCoins(1);
  world.restart();
  expect(world.game.getInfo()).not.toHaveProperty('gameLevel');
});

test('a plant that is dragged when the game stops writes nothing into the next game', () => {
  const world = new TestWorld({ units: { '1_1': { code: 'wheat', stage: 3 } } });
  world.start();
  while (world.game.map.getUnit(1, 1)?.prizes) world.tap(1, 1);
  expect(world.game.map.getUnit(1, 1)?.handleDragStart()).toBe(true);
  world.game.stop();
  const { stored } = world;
  world.wait(2000);
  const before = [...stored];
  world.wait(4 * 60 * 60 * 1000);
  expect([...stored].filter(([key]) => key.includes('_map'))).toEqual(before.filter(([key]) => key.includes('_map')));
});

test('each reward reaches its counter, and a missing amount opens the shop', () => {
  const world = new TestWorld();
  const game = world.start();
  for (const kind of ['coins', 'gold', 'rubies', 'lives', 'energy', 'wands', 'boosters']) game.addReward(kind, 10);
  expect([game.coins, world.player.gold, quarvel.lives.amount, game.wands]).toEqual([110, 35, 95, 10]);
  expect([game.takeCoins(111), game.useEnergy(96)]).toEqual([false, false]);
  world.wait(1000);
  expect([game.takeCoins(110), game.useEnergy(95)]).toEqual([true, true]);
  expect([game.coins, quarvel.lives.amount, world.openedWindows]).toEqual([0, 0, ['SoftCurrencyShopWindow']]);
});

test('without a free worker, the game offers to hire one, and for a while afterwards only shows a hint', () => {
  const world = new TestWorld();
  const game = world.start();
  game.workersBusyHint();
  world.wait(1000);
  game.workersBusyHint();
  expect([world.openedWindows, world.hints]).toEqual([['BonusWorkerWindow'], ['messages:Workers.busy']]);
});
