import { noop } from '../../../framework/core/noop';
import { rangeArray } from '../../../framework/core/rangeArray';
import type { Dice } from '../../../framework/core/testing/Dice';
import { ONE_DAY, ONE_HOUR } from '../../../framework/core/time/durations';
import { missionTypes } from '../../../framework/data/missionTypes';
import { TempGoods } from '../../../framework/data/TempGoods';
import { EventManager } from '../../../framework/flow/EventManager';
import { SideBar } from '../../../framework/hud/SideBar';
import { BattlePass } from '../../../framework/missions/BattlePass';
import type { BattlePassMissionLogic } from '../../../framework/missions/BattlePassMissionLogic';
import { DailyTasks } from '../../../framework/missions/DailyTasks';
import { MissionManager } from '../../../framework/missions/MissionManager';
import { Missions } from '../../../framework/missions/Missions';
import { quarvel } from '../../../framework/quarvel';
import { addMergeMissions } from '../../economy/missions/mergeMissions';
import { Game } from '../Game';

/** Creates missions and daily goals from the stored records. Contests begin only with enough opponents. */
export function createEvents({ opponents = 0 } = {}): void {
  if (Missions.entries.size === 0) addMergeMissions();
  Object.assign(quarvel, {
    eventManager: new EventManager([]),
    competitionPlayers: {
      getAmount: () => opponents,
      listPlayers: (amount: number) => rangeArray(1, amount).map((id) => ({ id: `p${id}`, name: `Ann ${id}` })),
      onAvailableListeners: {},
    },
    skins: { getSlot: noop },
    friends: { listIds: () => [], getPlayer: () => ({}), playerInfoChangedListeners: {} },
    playSession: { inc: noop, set: noop, endSession: noop },
    sideBar: new SideBar([]),
  });
  quarvel.missionManager = new MissionManager();
  quarvel.dailyTasks = new DailyTasks();
}

const findPass = () =>
  (quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS)?.logic as BattlePassMissionLogic | undefined)
    ?.battlePass;

/**
 * Does one thing with missions, the season's pass, daily goals, boosters and goods that last for a time. Does nothing
 * during a battle or a round in the mine, where the player can't reach them.
 */
export function playEvents(random: Dice): void {
  if (!Game.currentGame) return;
  const { boostersCounter, dailyTasks, missionManager, tempGoods, user } = quarvel;
  const pass = findPass();
  const level = random.random(10);
  const deeds = [
    () => missionManager.run(),
    () => missionManager.removeSilents(),
    () => pass?.addProgress(random.random(1, 200)),
    () => pass?.findReward(level, pass.hasPremium()) && pass.take(level, pass.hasPremium()),
    () => pass && !pass.hasPremium() && user.takeGold(BattlePass.PRICE) && pass.setPremium(),
    () => dailyTasks.isRunning() || dailyTasks.startNew(),
    () => random.choose(dailyTasks.getActiveTasks())?.addProgress(random.random(1, 50), { mergeAmount: 99 }),
    () => dailyTasks.getNotCollectedTasks()[0]?.collect(),
    () => boostersCounter.add(random.random(9)),
    () => tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, random.random(1, ONE_DAY / ONE_HOUR) * ONE_HOUR),
  ];
  random.choose(deeds)?.();
}

/** Describes what `playEvents` changes. */
export const describeEvents = (): Record<string, string> => ({
  missions: JSON.stringify(quarvel.missionManager.getInfo()),
  goals: JSON.stringify(quarvel.dailyTasks.getInfo()),
  boosters: JSON.stringify(quarvel.boostersCounter.getInfo()),
  goods: JSON.stringify(quarvel.tempGoods.getInfo()),
});
