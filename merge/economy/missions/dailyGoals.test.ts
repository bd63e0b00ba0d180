/*
 * Plays the island through 31 days of daily tasks to prove that each day's set can be completed in
 * time. The first test draws a day's tasks, repeats the matching deed until its task is no longer
 * found, opens the reward chest and moves the clock to the next day. Deeds work through the real
 * game model, whose events countGameEvents turns into progress. All helpers share `world`, which
 * is built anew before each test, while `open` replaces the event bus and the daily tasks at each
 * load.
 */
import { beforeEach, expect, test } from 'vitest';
import { EventEmitter } from '../../../framework/core/EventEmitter';
import { ONE_HOUR } from '../../../framework/core/time/durations';
import type { DailyTask } from '../../../framework/missions/DailyTask';
import { DailyTasks } from '../../../framework/missions/DailyTasks';
import { dailyTaskTypes as types } from '../../../framework/missions/dailyTaskTypes';
import { drawDailyTasks } from '../../../framework/missions/drawDailyTasks';
import { quarvel } from '../../../framework/quarvel';
import { TABS } from '../../../framework/store/TABS';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { MineSweeper } from '../../minigames/mine/MineSweeper';
import type { MakesOrder } from '../../model/components/MakesOrder';
import type { StageData } from '../../model/families/Family';
import { useWindow } from '../../model/testing/followHint';
import { handClock } from '../../model/testing/handClock';
import { meadow } from '../../model/testing/islandLevel';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitKind } from '../../model/UnitRecord';
import { COIN_PRICE, RUBY_PRICE } from '../market/shelves';
import { countGameEvents } from './countGameEvents';
import { addMergeMissions } from './mergeMissions';

/**
 * These cells must match the keys '12_12' and '15_12' in beforeEach, because cook and dig tap
 * them.
 */
const den = { x: 12, y: 12 };
const hero = { x: 15, y: 12 };
const unit = (code: string, stage = 0) => ({ code, stage });

addMergeMissions();

let world: TestWorld;

// The dragonmine on the map matters for the draw: the minesweeper task is filtered out while that
// unit isn't opened, as the last test shows.
beforeEach(() => {
  const units = { '12_12': unit('dragonmine'), '15_12': unit('dwarf', 1) };
  world = new TestWorld({ level: meadow(20), units, player: { level: 8, gold: 1e6 } });
  Object.assign(quarvel, { friends: { listIds: () => [], getPlayer: () => ({}) } });
  open();
  for (const code of ['wheat', 'apple']) world.game.unitsLibrary.openUnit(unit(code));
});

/** Loads the game, also after a visit to the minesweeper. The stand-in views finish every minesweeper and swarm. */
function open(): void {
  // A new bus drops the listeners of the previous load. countGameEvents subscribes at each call,
  // so on a kept bus an event would count twice after the second load.
  quarvel.eventBus = new EventEmitter();
  world.start();
  world.game.onPlayMine = (_cell, done) => {
    new MineSweeper().open({ col: 4, row: 3 });
    done();
  };
  // Collects each pixel as soon as its swarm is created, so the deed for CLAIM_BUGS needs nothing
  // but waiting.
  world.game.pixelsPlanner.onCreateSwarm = (swarm) => {
    for (const type of swarm.createPixels()) swarm.pixelCollectPrize(type, {} as never, { x: 0, y: 0 });
    swarm.onFinish();
  };
  quarvel.dailyTasks = new DailyTasks();
  countGameEvents();
}

/** Merges `amount` units: places all but one side by side and drags `last` onto them. */
function merge(kind: UnitKind, amount: number, last = kind): void {
  // For an amount of 3, the cells x 0 and 1 of row 0 are filled, and the third unit is dragged
  // from (0, 2) onto (0, 0). `last` may be of another kind, which is how a crystal joins two wood
  // units.
  for (let x = 0; x < amount - 1; x++) world.game.place(kind, { x, y: 0 });
  world.game.place(last, { x: 0, y: 2 });
  world.drag(0, 2, 0, 0);
}

/** Places a unit and taps it, which harvests or opens it. */
function take(kind: UnitKind): void {
  world.game.place(kind, { x: 0, y: 0 });
  world.tap(0, 0);
}

/** Mines a source until it is used up. */
function mine(): void {
  const { map } = world.game;
  const source = world.game.place(unit('woodsource', 1), { x: 5, y: 5 });
  // Ends when the cell no longer holds this very unit, or after five rounds, so that a source that
  // can't be used up doesn't hang the test. Each round fills up the lives, starts the energy
  // action, waits a minute for it and taps until no prizes are left.
  for (let task = 0; map.getUnit(5, 5) === source && task < 5; task++) {
    quarvel.lives.setAmount(100);
    source.getInfo()?.actions?.energy?.action();
    world.wait(60_000);
    for (let tap = 0; source.prizes && tap < 20; tap++) world.tap(5, 5);
    world.wait(2000);
  }
}

/** Buys a product with this currency in the units shop, or waits an hour when all are sold out. */
function buy(priceType: number): void {
  // Adds coins at each call, so a purchase doesn't fail for want of them, however many the tasks
  // ask for.
  world.game.addCoins(1000);
  const shelves = [TABS.UNITS_FRUIT, TABS.UNITS_RESOURCE, TABS.UNITS_DISCOUNT].map((tab) => world.game.unitsShop[tab]!);
  for (const shelf of shelves) shelf.init();
  const products = shelves.flatMap((shelf) => shelf.generateProducts());
  const product = products.find((one) => one.priceType === priceType && one.left > 0);
  if (product) TileModel.Create(product).buy(() => {});
  else world.wait(ONE_HOUR);
}

/**
 * Supplies the ingredients of the current recipe, if there is one, cooks for a minute and taps the
 * dwarf to collect. When the order isn't ready, nothing is collected and the next call tries
 * again.
 */
function cook(): void {
  const maker = world.game.orders.getMaker('dwarf') as MakesOrder;
  if (maker.recipe) world.game.harvested.addList(maker.recipe.ingredients);
  maker.cook();
  world.wait(60_000);
  if (maker.isReady()) world.tap(hero.x, hero.y);
}

/** Plays the minesweeper, or waits an hour while it isn't ready. */
function dig(): void {
  world.tap(den.x, den.y);
  world.wait(1000);
  // The tap on the den stops the game when the minesweeper is played, so the island has to be
  // loaded again before the next step.
  if (world.game.stopped) open();
  else world.wait(ONE_HOUR);
}

/** One step towards a task, by the task's type. */
const deeds: Record<number, (task: DailyTask) => void> = {
  // A deed may need several calls for one step, since the test repeats it until the task is gone
  // or the day is over. A deed that just waits therefore uses up time that the day's other tasks
  // need.
  [types.SPEND_GOLD]: () => buy(RUBY_PRICE),
  [types.SPEND_COINS]: () => buy(COIN_PRICE),
  [types.BUY_UNITS_SHOP_ITEMS]: () => buy(COIN_PRICE),
  [types.DESTROY_ENT]: mine,
  [types.USE_WORKER]: mine,
  [types.MAKE_ORDER]: cook,
  // Stage 3 has to be the crystal's last one, because USE_RAINBOW is reported just for a crystal
  // that isLast.
  [types.USE_RAINBOW]: () => merge(unit('wood'), 3, unit('crystal', 3)),
  [types.HARVEST_FRUITS]: () => take(unit('wheat', 4)),
  // Merges exactly the drawn amount, 9 or 17, which is the smallest that the task accepts.
  [types.MERGE]: ({ data }) => merge(unit('wood'), data.mergeAmount!),
  [types.PLAY_MINESWEEPER]: dig,
  [types.MERGE_SOLDIERS]: () => merge(unit('wands'), 5),
  [types.OPEN_CHEST]: () => take(unit('treasure')),
  [types.CLAIM_BUGS]: () => world.wait(60_000),
  [types.CREATE_SOURCE]: () => merge(unit('woodsource'), 5),
};

/** Removes the units that the steps left behind, so that the map never fills up. */
function tidy(): void {
  world.wait(1000);
  // Keeps the units that the deeds tap again on later days, such as the dwarf, which makes orders.
  const stays = ({ important, makesorder, multiCellBody }: StageData) => important || makesorder || multiCellBody;
  for (const one of world.game.map.listAvailableUnits()) if (!stays(one.getData())) one.remove(true);
}

/**
 * Searches the current daily tasks at each call. `open` replaces that object during a day, for
 * instance after the minesweeper, so a task kept from before would no longer get progress.
 */
const find = (type: number) => quarvel.dailyTasks.getTaskByType(type);

test("every day's six tasks can be completed within the day, and their chest opened, on all 31 days", () => {
  world.onWindow = (name, subject, done) => useWindow(world, name, { subject, done });
  const wanted = new Set<number>();
  for (let day = 1; day <= 31; day++) {
    quarvel.dailyTasks.startNew();
    // Leaves out the sixth task, which has no deed because it completes through the other five.
    for (const { type } of quarvel.dailyTasks.getTasks().slice(0, 5)) {
      wanted.add(type);
      for (let task = find(type); task && quarvel.dailyTasks.isRunning(); task = find(type)) {
        deeds[type]!(task);
        tidy();
      }
    }
    const whole = quarvel.dailyTasks.getCompleteAllTask()!;
    const undone = quarvel.dailyTasks.getActiveTasks().map(({ type, progress, goal }) => ({ type, progress, goal }));
    // Pairs the list with the day, so that a failure names the day as well as the tasks left over.
    expect([day, undone]).toEqual([day, []]);
    quarvel.dailyTasks.collect(whole);
    // With no lives left beforehand, the 15 expected below are exactly what the chest gave.
    quarvel.lives.setAmount(0);
    take(whole.getReward().unit as UnitKind);
    tidy();
    expect(quarvel.lives.amount).toBe(15);
    world.stop();
    // Jumps to the moment when the day's tasks end, so that the next round can start new ones.
    handClock.goTo(Date.now() + quarvel.dailyTasks.getTimeLeft());
    open();
  }
  // Comparing sizes is enough to show that each of the deeds was needed: a drawn type without a
  // deed would have failed at the call above.
  expect(wanted.size).toBe(Object.keys(deeds).length);
});

// This world is built without a dragonmine, so the minesweeper's filter applies, and the draw must
// still fill all six places.
test('players without a den get six other tasks on all days', () => {
  world = new TestWorld({ level: meadow(20), player: { level: 8 } });
  world.start();
  for (let day = 1; day <= 31; day++) {
    const drawn = drawDailyTasks(day).map(({ type }) => type);
    expect([day, drawn.length, drawn.includes(types.PLAY_MINESWEEPER)]).toEqual([day, 6, false]);
  }
});
