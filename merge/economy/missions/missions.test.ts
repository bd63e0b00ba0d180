/*
 * Tests the missions' calendar and what survives restarts, wrong clocks, server data and damaged
 * storage. A hand-driven clock moves time, and `open` loads the game with a fresh mission manager,
 * so missions carry over through stored records alone. `play` runs the placements, which start,
 * show and remove missions; windows are replaced by functions that act for the player. Such a
 * function can set `isTorn` to have the game killed at once, which checks that prizes are neither
 * lost nor paid twice.
 */
import { beforeEach, expect, test } from 'vitest';
import { listDamages } from '../../../framework/core/testing/listDamages';
import { ONE_DAY } from '../../../framework/core/time/durations';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { missionEvents } from '../../../framework/data/missionEvents';
import { missionTypes } from '../../../framework/data/missionTypes';
import { EventManager } from '../../../framework/flow/EventManager';
import { createCommonPlacements } from '../../../framework/flow/placements/commonPlacements';
import { Placements } from '../../../framework/flow/placements/Placements';
import { SideBar } from '../../../framework/hud/SideBar';
import type { BattlePassMissionLogic } from '../../../framework/missions/BattlePassMissionLogic';
import type { Mission } from '../../../framework/missions/Mission';
import { MissionManager } from '../../../framework/missions/MissionManager';
import { Missions } from '../../../framework/missions/Missions';
import { quarvel } from '../../../framework/quarvel';
import type { RewardWindowOptions } from '../../../framework/windows/reward/RewardWindow';
import { handClock } from '../../model/testing/handClock';
import { pressBuild } from '../../model/testing/pressBuild';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitKind } from '../../model/UnitRecord';
import { addMergeMissions } from './mergeMissions';

const MINUTE = 60_000;
const { TYPE_ENERGY_FEAST, TYPE_COINS_FEAST, TYPE_BATTLEPASS, TYPE_ENERGY_TIME, TYPE_COINS_TIME } = missionTypes;
/** The events whose calendar is tested. Further ones would change it. */
const tested: readonly number[] = [
  TYPE_ENERGY_FEAST,
  TYPE_COINS_FEAST,
  TYPE_BATTLEPASS,
  TYPE_ENERGY_TIME,
  TYPE_COINS_TIME,
];

let world: TestWorld;
/** Set by a window's stand-in: the page is killed before anything else runs. */
let isTorn = false;

/** Starts the game with the placements that concern missions. */
function open(): void {
  world.start();
  quarvel.sideBar = new SideBar([]);
  // Built after the world has started and again at each load, so nothing of a mission is kept in
  // memory between two visits.
  quarvel.missionManager = new MissionManager();
  quarvel.placements = new Placements(
    createCommonPlacements().filter(({ name }) => /^mission|^displayBattlePass/.test(name)),
  );
}

/**
 * Gives one mission at most for each type, in the order in which the types were added. Types
 * without a current mission are left out.
 */
const listMissions = () =>
  [...Missions.entries.keys()].flatMap((type) => quarvel.missionManager.findByType(type) ?? []);

beforeEach(() => {
  // Clock and mission entries are shared by all tests, so what an earlier test left in them has to
  // be reset.
  handClock.error = 0;
  Missions.entries.clear();
  addMergeMissions();
  // Removing the current key while going through a Map is allowed in JavaScript and skips none of
  // the others.
  for (const type of Missions.entries.keys()) if (!tested.includes(type)) Missions.entries.delete(type);
  // Level 4 is below the lowest level of any tested mission, so nothing is offered until a test
  // raises it.
  world = new TestWorld({ player: { level: 4 } });
  // No competition players are known at first, which keeps the feasts out of the calendar.
  // beginFeast replaces this stub for the tests that need opponents.
  Object.assign(quarvel, {
    environment: { ...quarvel.environment, isMainScene: () => true, isMethaScene: () => false },
    eventManager: new EventManager([]),
    competitionPlayers: { getAmount: () => 0 },
    skins: { getSlot: () => undefined },
    playSession: { inc: () => {}, set: () => {}, endSession: () => {} },
  });
  open();
});

/**
 * Stands in for the battle pass window: shows new stars, asks for a kill as soon as a level has paid its energy, and
 * takes the first reward that is ready.
 */
function lookAtSeason(mission: Mission): void {
  const logic = mission.logic as BattlePassMissionLogic;
  const { battlePass: pass } = logic;
  logic.onDisplayWindow();
  // Has to be set before showProgress, which completes the levels. A level without energy adds 0,
  // but still asks for a kill.
  pass.onCompleteLevel = ({ energy = 0 }) => {
    world.game.addReward('energy', energy);
    isTorn = true;
  };
  pass.showProgress();
  // Level -1 stands for no reward ready: no unit is found for it, and the function returns before
  // anything is taken.
  const { level, premium } = pass.getFirstShownReward() ?? { level: -1, premium: false };
  const { code, stage, amount = 1 } = (pass.findReward(level, premium)?.unit ?? {}) as UnitKind & { amount?: number };
  if (!code) return;
  // The units go to the map before the pass notes the reward as taken, so the test can count
  // exactly what was handed out.
  world.game.addUnits(Array.from({ length: amount }, () => world.game.createUnit({ code, stage })));
  pass.take(level, premium);
}

/**
 * Saves at once, so that the level is still there after a restart.
 */
function setLevel(level: number): void {
  quarvel.user.level = level;
  quarvel.user.save();
}

/** Runs the placements for some minutes, and restarts the game whenever a window asked for a kill. */
function play(): void {
  // When a window asks for a kill, even offers restart the game at once and odd ones wait a minute
  // first. Thus a kill at offer 0 tests a state without the delayed save, and one at offer 1 a
  // state with it.
  for (let offer = 0; offer < 8; offer++) {
    isTorn = false;
    quarvel.placements.run('FREE_FOCUS_MAIN');
    // Every other kill comes before the delayed save.
    if (!isTorn || offer % 2) world.wait(MINUTE);
    if (!isTorn) continue;
    world.game.stop();
    open();
  }
}

// `leaves` gets the share of a mission that has passed. For one of three days, the daily checks
// give a little more than 0, 1/3 and 2/3, so each of the last three players leaves on exactly one
// of its days.
test.each<[string, (fraction: number) => boolean]>([
  ['never leaves', () => false],
  ['leaves at the start of each mission', (fraction) => fraction < 0.1],
  ['leaves half-way through each mission', (fraction) => fraction > 0.3 && fraction < 0.6],
  ['leaves before the end of each mission', (fraction) => fraction > 0.6],
])('each mission runs on its days, cools down for a month and pays once, for a player who %s', (_name, leaves) => {
  const days: Record<string, number[]> = {};
  const begin = Date.now();
  // Above the maximum, so that lives don't refill by themselves.
  quarvel.lives.setAmount(1000);
  world.onWindow = (name, mission) => name === 'BattlePassWindow' && lookAtSeason(mission as Mission);
  for (let day = 0; day < 62; day++) {
    // Days 0 and 1 are below each mission's level, day 2 opens the battle pass, and day 11 brings
    // the level 7 that EnergyTime and CoinsTime need.
    setLevel(day < 2 ? 4 : day < 11 ? 5 : 7);
    play();
    const running = listMissions().filter((mission) => mission.isRunning());
    for (const { entry } of running) days[entry.name] = [...(days[entry.name] ?? []), day];
    // A season of seven days gets 280 stars in this way. They are shown by the window in the
    // second `play` of the day.
    quarvel.missionManager.dispatchEvent(missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS, { amount: 40 });
    world.wait(MINUTE);
    play();
    // Uses the missions found before the stars were sent, so one that ends during the second
    // `play` still decides whether the player leaves.
    const isAway = running.some((one) => leaves(1 - one.getTimeLeft() / parseInterval(one.entry.duration)));
    if (isAway) world.stop();
    // Without a stop, the device sleeps with the game open.
    handClock.goTo(begin + (day + 1) * ONE_DAY);
    if (isAway) open();
  }
  // The gaps fit a cooldown of 30 days from the end of a mission: EnergyTime ends with day 13 and
  // returns on day 44. CoinsTime starts on the day after EnergyTime, as both hold the second
  // semaphore.
  expect(days).toEqual({
    BattlePass: [2, 3, 4, 5, 6, 7, 8, 39, 40, 41, 42, 43, 44, 45],
    EnergyTime: [11, 12, 13, 44, 45, 46],
    CoinsTime: [14, 15, 16, 47, 48, 49],
  });
  // Two seasons pay 30 + 35 + 40 energy each, which makes 1210. A level paid again after a kill
  // would raise the sum, a lost one would lower it.
  expect(quarvel.lives.amount).toBe(1000 + 2 * (30 + 35 + 40));
  const found = world.game.map.listAvailableUnits().map((unit) => unit.getKey());
  // Each of the two seasons leaves one sacks, one treasure and two workers, so a reward taken
  // twice would show up here.
  expect(found.sort()).toEqual([
    'dwarf_1',
    ...Array(2).fill('sacks_0'),
    ...Array(2).fill('treasure_0'),
    ...Array(4).fill('worker_2'),
  ]);
});

test('a building finished during a season gives its stars once, with a tap', () => {
  setLevel(5);
  play();
  const { game } = world;
  // Building takes one minute, so the two minutes waited below are enough to finish it.
  const house = game.place({ code: 'wood', stage: 4, unbuilt: true, time: MINUTE }, { x: 1, y: 1 });
  pressBuild(house);
  world.wait(2 * MINUTE);
  const { battlePass } = listMissions()[0]!.logic as BattlePassMissionLogic;
  // The finished house keeps its 20 stars as points, and the pass has none before the tap.
  expect([house.points, battlePass.progress]).toEqual([20, { level: 0, progress: 0 }]);
  world.tap(1, 1);
  // The second tap must add nothing, because the first has cleared the points.
  world.tap(1, 1);
  expect([house.points, battlePass.progress]).toEqual([undefined, { level: 0, progress: 20 }]);

  // Uncollected stars are dropped with the season, also when it ends while the game is closed.
  house.setPoints(20);
  // Eight days outlast the season, 31 more outlast its cooldown, and one more day falls within the
  // next season. That new season is the one mission expected at the end, and the old points must
  // not have reached it.
  for (const days of [8, 31, 1]) {
    world.stop();
    handClock.goTo(handClock.now + days * ONE_DAY);
    open();
    play();
  }
  expect([listMissions().length, world.game.map.getUnit(1, 1)!.points]).toEqual([1, undefined]);
});

/** Starts the feast of energy against opponents with profiles from a server. */
function beginFeast(): void {
  // Builds as many players as asked for, with ids counted from 0. With 30 of them known, the
  // energy feast can start at level 5.
  const listPlayers = (amount: number) => Array.from({ length: amount }, (_, id) => ({ id, name: `Ann ${id}` }));
  Object.assign(quarvel, {
    competitionPlayers: { getAmount: () => 30, listPlayers, onAvailableListeners: {} },
    friends: { getPlayer: () => ({}), playerInfoChangedListeners: {} },
  });
  setLevel(5);
  play();
}

test('the opponents of a feast go on while the device sleeps until its end', () => {
  beginFeast();
  const feast = quarvel.missionManager.findByType(TYPE_ENERGY_FEAST)!;
  // Gives the player 100, so that the missing prize below means that opponents have gone past this
  // amount.
  feast.update(100);
  // Four days are more than the feast's three. The world isn't stopped, so the opponents have to
  // catch up on the whole gap in the next tick.
  handClock.goTo(handClock.now + 4 * ONE_DAY);
  world.wait(MINUTE);
  expect([feast.isCompleted(), feast.getPrize()]).toEqual([true, undefined]);
});

test('the winner of a feast gets one chest, though the page is closed while it is taken', () => {
  beginFeast();
  // Level 5 would allow the battle pass too, but the feast already holds the regular semaphore.
  expect(listMissions().map(({ entry }) => entry.name)).toEqual(['EnergyFeast']);
  // Dropping the lives from 50,000 to 0 counts as energy spent, enough to beat all opponents.
  quarvel.lives.setAmount(50_000);
  quarvel.lives.setAmount(0);
  world.wait(MINUTE);
  world.stop();
  // The prize must still be waiting after a long absence, far beyond the end of the feast.
  handClock.goTo(Date.now() + 120 * ONE_DAY);
  open();
  let views = 0;
  // Follows the order of a real payment: the chest reaches the map, onTaken reports it, then the
  // page is killed. The loop in `play` restarts the game and goes on offering, so a second payment
  // would leave a second chest.
  world.onWindow = (name, options) => {
    if (name === 'EnergyFeastMissionWindow') views++;
    if (name !== 'RewardWindow') return;
    const { reward, onTaken } = options as RewardWindowOptions;
    world.game.addUnits(world.game.createUnit(reward.unit as UnitKind));
    onTaken!();
    isTorn = true;
  };
  play();
  const chests = world.game.map.listAvailableUnits({ type: 'chest' }).map((unit) => unit.getKey());
  // The feast must be gone as well, or its prize could be offered again.
  expect([chests, quarvel.missionManager.findByType(TYPE_ENERGY_FEAST)]).toEqual([['energyplantchest_2'], undefined]);
  // Another device has started the next feast and sent it to the server.
  quarvel.missionManager.updateInfo([{ type: TYPE_ENERGY_FEAST, started: Date.now(), result: 7 }], true);
  // None of these values is a list of records, so they must leave the feast from the line above as
  // it is.
  for (const rubbish of [null, 'x', 5]) quarvel.missionManager.updateInfo(rubbish, true);
  const [leader, second] = quarvel.missionManager.findByType(TYPE_ENERGY_FEAST)!.getResults();
  // The result of 7 from the server puts the player first, while the opponents of a feast that has
  // just begun are still at 0.
  expect([leader!.amount, second!.amount]).toEqual([7, 0]);
  // A feast whose prize was paid just before the page was closed is removed without showing its result again.
  const started = Date.now() - 4 * ONE_DAY;
  // Started four days ago, the feast is past its three days, and `rewarded` says that there is
  // nothing left to pay.
  quarvel.missionManager.updateInfo([{ type: TYPE_ENERGY_FEAST, started, rewarded: true }], true);
  quarvel.placements.run('FREE_FOCUS_MAIN');
  // The one view comes from the first feast, so this one was removed without opening its window.
  expect([views, listMissions()]).toEqual([1, []]);
});

test("a clock that was ahead doesn't prolong a mission, and no mission is offered below its level", () => {
  setLevel(7);
  play();
  world.stop();
  // Sets the clock back by ten days, which leaves the stored start of EnergyTime in the future.
  handClock.error = -10 * ONE_DAY;
  open();
  const findEnergyTime = () => quarvel.missionManager.findByType(TYPE_ENERGY_TIME);
  // Without a limit, the time left would be about 13 days: ten until the stored start and three of
  // the mission.
  expect(findEnergyTime()!.getTimeLeft()).toBeLessThanOrEqual(3 * ONE_DAY);
  // It doesn't run again after its three days, not even when the clock reaches the stored start.
  const days: number[] = [];
  // Fourteen days lead past the stored start, which lies ten days ahead, so a mission that woke up
  // again then would add days to the list.
  for (let day = 0; day < 14; day++) {
    play();
    if (findEnergyTime()?.isRunning()) days.push(day);
    world.stop();
    handClock.goTo(handClock.now + ONE_DAY);
    open();
  }
  expect(days).toEqual([0, 1, 2]);
  // Changes the level without saving, which is enough because the check reads the current one.
  quarvel.user.level = 4;
  expect(quarvel.missionManager.listAvailableTypes()).toEqual([]);
});

/**
 * Gives undefined when no season is there, so tests can use it both to look for a season and to
 * read it.
 */
const findPass = () =>
  (quarvel.missionManager.findByType(TYPE_BATTLEPASS)?.logic as BattlePassMissionLogic | undefined)?.battlePass;

// The offsets cover a jump beyond the season's seven days and one beyond its month of cooldown, in
// both directions.
test.each([8, -8, 365, -365])(
  'a clock that is %i days off for one start costs neither stars nor golden ticket',
  (days) => {
    setLevel(5);
    play();
    findPass()!.setPremium();
    findPass()!.addProgress(10);
    // The first start has the wrong clock, the second the right one again. `play` runs in both, so
    // the placements get the chance to remove or replace the season.
    for (const error of [days * ONE_DAY, 0]) {
      world.stop();
      handClock.error = error;
      open();
      play();
    }
    expect([findPass()?.hasPremium(), findPass()?.progress]).toEqual([true, { level: 0, progress: 10 }]);
    handClock.goTo(handClock.now + 7 * ONE_DAY);
    // After seven more days the time is used up, so the wrong clock hasn't prolonged the season.
    // It is still listed because no placement has run since to remove it.
    expect(listMissions().map((mission) => mission.getTimeLeft())).toEqual([0]);
  },
);

test('a season that the server sends before the level is restored when the level arrives', () => {
  setLevel(5);
  play();
  // The golden ticket marks this season. One started afresh after the level returns wouldn't have
  // it, so the last check tells the two apart.
  findPass()!.setPremium();
  const records = quarvel.missionManager.getInfo();
  // At level 0 the season isn't available, yet its record must be kept until the level allows it.
  setLevel(0);
  quarvel.missionManager.updateInfo(records, true);
  world.restart();
  open();
  expect(findPass()).toBeUndefined();
  setLevel(5);
  play();
  expect(findPass()?.hasPremium()).toBe(true);
});

test('the game starts with any value of a stored mission damaged, and no mission lasts longer than its type', () => {
  setLevel(7);
  world.stop();
  const key = DataLoaderTypes.MISSIONS;
  const started = Date.now();
  // The three records cover a running season with details, a mission already paid and a type of
  // which just the removal time is left.
  const records = [
    { type: TYPE_BATTLEPASS, started, result: 3, details: { premium: 1, rewards: 3, progress: 70, shownProgress: 9 } },
    { type: TYPE_ENERGY_TIME, started, eventFinishTime: started + ONE_DAY, rewarded: true },
    { type: TYPE_COINS_TIME, lastRemoved: started },
  ];
  // Goes through the damaged variants one by one, each stored before `open` reads it.
  for (const { path, value, getText } of listDamages(JSON.stringify(records))) {
    world.stored.set(key, getText());
    // The message names the damaged path and its value, since the loop would otherwise hide which
    // variant failed.
    expect(open, `${path.join('.')} = ${JSON.stringify(value)}`).not.toThrow();
    // Seven days is the longest duration among the tested types, so even a damaged start or finish
    // time must not lead beyond it.
    for (const mission of listMissions()) expect(mission.getTimeLeft()).toBeLessThanOrEqual(parseInterval('7 days'));
    world.stop();
  }
  const [pass, energyTime, coinsTime] = records;
  // Holds the same data in another shape: a list of missions beside a map from type to removal
  // time. After loading, getInfo has to return one flat list in which the map's entry has become a
  // record.
  const old = { missions: [pass, energyTime], lastRemoved: { [TYPE_COINS_TIME]: started } };
  world.stored.set(key, JSON.stringify(old));
  open();
  expect(quarvel.missionManager.getInfo()).toEqual([expect.objectContaining(pass), expect.anything(), coinsTime]);
});
