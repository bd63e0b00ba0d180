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
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitKind } from '../../model/UnitRecord';
import { addMergeMissions } from './mergeMissions';

const MINUTE = 60_000;

let world: TestWorld;
/** The page is about to be killed. */
let isTorn = false;

/** The page opens, and what the player is offered about missions comes when he is free. */
function open(): void {
  world.start();
  quarvel.sideBar = new SideBar([]);
  quarvel.missionManager = new MissionManager();
  quarvel.placements = new Placements(
    createCommonPlacements().filter(({ name }) => /^mission|^displayBattlePass/.test(name)),
  );
}

const listMissions = () =>
  [...Missions.entries.keys()].flatMap((type) => quarvel.missionManager.findByType(type) ?? []);

beforeEach(() => {
  handClock.error = 0;
  Missions.entries.clear();
  addMergeMissions();
  world = new TestWorld({ player: { level: 4 } });
  Object.assign(quarvel, {
    environment: { ...quarvel.environment, isMainScene: () => true, isMethaScene: () => false },
    eventManager: new EventManager([]),
    competitionPlayers: { getAmount: () => 0 },
    skins: { getSlot: () => undefined },
    playSession: { inc: () => {}, set: () => {}, endSession: () => {} },
  });
  open();
});

/** The player sees his stars arrive, until the page is torn from him as a level pays; and takes what he has earned. */
function lookAtSeason(mission: Mission): void {
  const logic = mission.logic as BattlePassMissionLogic;
  const { battlePass: pass } = logic;
  logic.onDisplayWindow();
  pass.onCompleteLevel = ({ energy = 0 }) => {
    world.game.addReward('energy', energy);
    isTorn = true;
  };
  pass.showProgress();
  const { level, premium } = pass.getFirstShownReward() ?? { level: -1, premium: false };
  const { code, stage, amount = 1 } = (pass.findReward(level, premium)?.unit ?? {}) as UnitKind & { amount?: number };
  if (!code) return;
  world.game.addUnits(Array.from({ length: amount }, () => world.game.createUnit({ code, stage })));
  pass.take(level, premium);
}

function setLevel(level: number): void {
  quarvel.user.level = level;
  quarvel.user.save();
}

/** Some minutes on the island. */
function play(): void {
  for (let offer = 0; offer < 8; offer++) {
    isTorn = false;
    quarvel.placements.run('FREE_FOCUS_MAIN');
    // Now and then before anything of it is stored.
    if (!isTorn || offer % 2) world.wait(MINUTE);
    if (!isTorn) continue;
    world.game.stop();
    open();
  }
}

test.each<[string, (share: number) => boolean]>([
  ['stays', () => false],
  ['leaves as something begins', (share) => share < 0.1],
  ['leaves half-way', (share) => share > 0.3 && share < 0.6],
  ['leaves before the end', (share) => share > 0.6],
])('two months of a player who %s: everything comes at its hour, rests for a month and pays once', (_name, leaves) => {
  const days: Record<string, number[]> = {};
  const begin = Date.now();
  // More than grows by itself.
  quarvel.lives.setAmount(1000);
  world.onWindow = (name, mission) => name === 'BattlePassWindow' && lookAtSeason(mission as Mission);
  for (let day = 0; day < 62; day++) {
    setLevel(day < 2 ? 4 : day < 11 ? 5 : 7);
    play();
    const running = listMissions().filter((mission) => mission.isRunning());
    for (const { entry } of running) days[entry.name] = [...(days[entry.name] ?? []), day];
    quarvel.missionManager.dispatchEvent(missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS, { amount: 40 });
    world.wait(MINUTE);
    play();
    const isAway = running.some((one) => leaves(1 - one.getTimeLeft() / parseInterval(one.entry.duration)));
    if (isAway) world.stop();
    // Who stays puts his device to sleep.
    handClock.goTo(begin + (day + 1) * ONE_DAY);
    if (isAway) open();
  }
  expect(days).toEqual({
    BattlePass: [2, 3, 4, 5, 6, 7, 8, 39, 40, 41, 42, 43, 44, 45],
    EnergyTime: [11, 12, 13, 44, 45, 46],
    CoinsTime: [14, 15, 16, 47, 48, 49],
  });
  expect(quarvel.lives.amount).toBe(1000 + 2 * (30 + 35 + 40));
  const found = world.game.map.listAvailableUnits().map((unit) => unit.getKey());
  expect(found.sort()).toEqual([
    'dwarf_1',
    ...Array(2).fill('sacks_0'),
    ...Array(2).fill('treasure_0'),
    ...Array(4).fill('worker_2'),
  ]);
});

test('each building that is finished in a season brings its stars, with a tap', () => {
  setLevel(5);
  play();
  const { game } = world;
  const house = game.place({ code: 'wood', stage: 4, unbuilt: true, time: MINUTE }, { x: 1, y: 1 });
  house.getInfo()?.actions?.build?.();
  world.wait(2 * MINUTE);
  const { battlePass } = listMissions()[0]!.logic as BattlePassMissionLogic;
  expect([house.points, battlePass.progress]).toEqual([20, { level: 0, progress: 0 }]);
  world.tap(1, 1);
  world.tap(1, 1);
  expect([house.points, battlePass.progress]).toEqual([undefined, { level: 0, progress: 20 }]);

  // Who is away when the season ends finds his stars gone, in the next season too.
  house.setPoints(20);
  for (const days of [8, 31, 1]) {
    world.stop();
    handClock.goTo(handClock.now + days * ONE_DAY);
    open();
    play();
  }
  expect([listMissions().length, world.game.map.getUnit(1, 1)!.points]).toEqual([1, undefined]);
});

test('who has spent the most energy in a feast gets one chest for it, though the page is closed as he takes it', () => {
  const listPlayers = (amount: number) => Array.from({ length: amount }, (_, id) => ({ id, name: `Ann ${id}` }));
  Object.assign(quarvel, {
    competitionPlayers: { getAmount: () => 30, listPlayers, onAvailableListeners: {} },
    friends: { getPlayer: () => ({}), playerInfoChangedListeners: {} },
  });
  setLevel(5);
  play();
  expect(listMissions().map(({ entry }) => entry.name)).toEqual(['EnergyFeast']);
  quarvel.lives.setAmount(50_000);
  quarvel.lives.setAmount(0);
  world.wait(MINUTE);
  world.stop();
  handClock.goTo(Date.now() + 120 * ONE_DAY);
  open();
  world.onWindow = (name, options) => {
    if (name !== 'RewardWindow') return;
    const { reward, onTaken } = options as RewardWindowOptions;
    world.game.addUnits(world.game.createUnit(reward.unit as UnitKind));
    onTaken!();
    isTorn = true;
  };
  play();
  const chests = world.game.map.listAvailableUnits({ type: 'chest' }).map((unit) => unit.getKey());
  expect([chests, quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_FEAST)]).toEqual([
    ['energyplantchest_2'],
    undefined,
  ]);
  // The next feast has begun on another device.
  quarvel.missionManager.updateInfo([{ type: missionTypes.TYPE_ENERGY_FEAST, started: Date.now(), result: 7 }], true);
  for (const rubbish of [null, 'x', 5]) quarvel.missionManager.updateInfo(rubbish, true);
  const [leader, second] = quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_FEAST)!.getResults();
  expect([leader!.amount, second!.amount]).toEqual([7, 0]);
});

test('a clock that was ahead keeps no mission for ever, and nobody begins below his level', () => {
  setLevel(7);
  play();
  world.stop();
  handClock.error = -10 * ONE_DAY;
  open();
  const findEnergyTime = () => quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_TIME);
  expect(findEnergyTime()!.getTimeLeft()).toBeLessThanOrEqual(3 * ONE_DAY);
  // Each visit goes on with it, and doesn't begin it anew.
  for (let day = 0; day < 4; day++) {
    play();
    world.stop();
    handClock.goTo(handClock.now + ONE_DAY);
    open();
  }
  expect(findEnergyTime()?.isRunning()).toBeFalsy();
  quarvel.user.level = 4;
  expect(quarvel.missionManager.listAvailableTypes()).toEqual([]);
});

test('whatever is damaged in a stored mission, the island opens, and no mission lasts for ever', () => {
  const { TYPE_BATTLEPASS, TYPE_ENERGY_TIME, TYPE_COINS_TIME } = missionTypes;
  setLevel(7);
  world.stop();
  const key = DataLoaderTypes.MISSIONS;
  const started = Date.now();
  const records = [
    { type: TYPE_BATTLEPASS, started, result: 3, details: { premium: 1, rewards: 3, progress: 70, shownProgress: 9 } },
    { type: TYPE_ENERGY_TIME, started, eventFinishTime: started + ONE_DAY, rewarded: true },
    { type: TYPE_COINS_TIME, lastRemoved: started },
  ];
  for (const { path, value, getText } of listDamages(JSON.stringify(records))) {
    world.stored.set(key, getText());
    expect(open, `${path.join('.')} = ${JSON.stringify(value)}`).not.toThrow();
    for (const mission of listMissions()) expect(mission.getTimeLeft()).toBeLessThanOrEqual(parseInterval('7 days'));
    world.stop();
  }
  const [pass, energyTime, coinsTime] = records;
  const old = { missions: [pass, energyTime], lastRemoved: { [TYPE_COINS_TIME]: started } };
  world.stored.set(key, JSON.stringify(old));
  open();
  expect(quarvel.missionManager.getInfo()).toEqual([expect.objectContaining(pass), expect.anything(), coinsTime]);
});
