import { beforeEach, expect, test } from 'vitest';
import { parseInterval } from '../../../framework/core/parseInterval';
import { missionTypes } from '../../../framework/data/missionTypes';
import { EventManager } from '../../../framework/flow/EventManager';
import { SideBar } from '../../../framework/hud/SideBar';
import { MissionManager } from '../../../framework/missions/MissionManager';
import { Missions } from '../../../framework/missions/Missions';
import { quarvel } from '../../../framework/quarvel';
import { handClock } from '../../model/testing/handClock';
import { TestWorld } from '../../model/testing/TestWorld';
import { addMergeMissions } from './mergeMissions';

const DAY = parseInterval('1 day');

let world: TestWorld;
const open = () => {
  world.start();
  quarvel.sideBar = new SideBar([]);
  quarvel.missionManager = new MissionManager();
};
const close = () => world.stop();

/** What happens whenever nothing has the player's attention. */
function rest(): void {
  const { missionManager } = quarvel;
  missionManager.removeSilents();
  const completed = missionManager.anyCompleted();
  if (completed) missionManager.displayCompleted(completed);
  world.wait(1000);
  missionManager.run();
  missionManager.showStartWindow();
  world.wait(1000);
}

const nameOf = (type: number) => Missions.entries.get(type)!.name;
const listRunning = () =>
  [...Missions.entries.keys()].filter((type) => quarvel.missionManager.findByType(type)?.isRunning()).map(nameOf);

beforeEach(() => {
  handClock.error = 0;
  Missions.entries.clear();
  addMergeMissions();
  world = new TestWorld({ player: { level: 7 } });
  Object.assign(quarvel, {
    eventManager: new EventManager([]),
    competitionPlayers: { getAmount: () => 0 },
    skins: { getSlot: () => undefined },
    playSession: { inc: () => {}, set: () => {}, endSession: () => {} },
  });
  open();
});

test('two months: each time comes at its hour and rests for a month, however often the game is closed', () => {
  const days: Record<string, number[]> = {};
  for (let day = 0; day < 62; day++) {
    rest();
    for (const name of listRunning()) days[name] = [...(days[name] ?? []), day];
    // Now the game is open for the day, now closed.
    if (day % 3) world.wait(DAY);
    else {
      close();
      world.wait(DAY);
      open();
    }
  }
  expect(days).toEqual({
    EnergyTime: [0, 1, 2, 33, 34, 35],
    BattlePass: [1, 2, 3, 4, 5, 6, 7, 38, 39, 40, 41, 42, 43, 44],
    CoinsTime: [4, 5, 6, 37, 38, 39],
  });
  const introduced = world.openedWindows.filter((name) => name === 'SlaveMissionWindow');
  expect(introduced).toHaveLength(4);
});

test('a clock that was ahead keeps no mission for ever, and nobody begins below his level', () => {
  rest();
  close();
  handClock.error = -10 * DAY;
  open();
  expect(quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_TIME)!.getTimeLeft()).toBeLessThanOrEqual(3 * DAY);
  quarvel.user.level = 4;
  expect(quarvel.missionManager.listAvailableTypes()).toEqual([]);
});
