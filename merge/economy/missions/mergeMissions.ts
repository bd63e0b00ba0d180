/*
 * Registers what the merge island adds to the mission framework: its daily task rules, two checks
 * on reward units, and six missions. Entries are put together by spreading, from shared bases for
 * feasts, battle passes and lucky hours, with each mission's own fields added after them. Because
 * later keys win, a mission can override its base by naming a field again. addMergeMissions writes
 * into shared objects, so it has to run before missions or daily tasks are drawn from them.
 */
import { toArray } from '../../../framework/core/toArray';
import { missionSemaphores } from '../../../framework/data/missionSemaphores';
import { missionTypes } from '../../../framework/data/missionTypes';
import { mergeRewards } from '../../../framework/data/rewards/tables/mergeRewards';
import { DailyTasksConfig } from '../../../framework/missions/DailyTasksConfig';
import type { MissionEntry } from '../../../framework/missions/MissionEntry';
import { Missions } from '../../../framework/missions/Missions';
import { hasRoom } from '../../model/components/hasRoom';
import { Game } from '../../model/Game';
import { IslandPassLogic } from '../battlePass/IslandPassLogic';
import { LEVELS, PURCHASE_LEVELS } from '../battlePass/passLevels';
import { EnergyTime } from './EnergyTime';
import { Feast } from './Feast';
import { islandTasks } from './islandTasks';

const { SEMAPHORE_REGULAR, SEMAPHORE_SECOND } = missionSemaphores;
const {
  TYPE_BATTLEPASS,
  TYPE_PURCHASE_BATTLEPASS,
  TYPE_ENERGY_FEAST,
  TYPE_COINS_FEAST,
  TYPE_COINS_TIME,
  TYPE_ENERGY_TIME,
} = missionTypes;

const everyMonth = { duration: '3 day', cooldown: '1 month' };
/**
 * Uses one window for all three occasions: while the mission runs, at its start and at its finish.
 */
const oneWindow = (name: string) => ({ view: name, startWindow: name, finishView: name });
const icon = (name: string) => `@sidebar#json#${name}_json`;

/** A competition with simulated opponents: the greatest amount of a currency spent wins. */
const feast: Partial<MissionEntry> = {
  ...everyMonth,
  available: { level: 5 },
  semaphore: SEMAPHORE_REGULAR,
  Logic: Feast,
  bundle: 'energy_feast',
};
/**
 * Settings that both feasts share. Step, forceCoef and bigDistanceLength differ, because amounts
 * of energy and of coins grow at different scales: the steps for energy go from 3 to 25, those for
 * coins are 5 and 50.
 */
const rivals = {
  amount: [20, 30],
  noPlayerEpisodeCoef: true,
  botAheadPlayerCoef: 0.5,
  botAheadPlayerBigDifferenceCoef: 0.2,
} as const;

/** A battle pass that lasts a week. */
const season: Partial<MissionEntry> = {
  ...oneWindow('BattlePassWindow'),
  duration: '7 days',
  cooldown: '1 month',
  semaphore: SEMAPHORE_REGULAR,
  Logic: IslandPassLogic,
  lastChanceView: 'BattlePassLastChanceWindow',
};

/** Three days in which one rule of the island is more generous. */
const luckyHours: Partial<MissionEntry> = {
  ...everyMonth,
  ...oneWindow('SlaveMissionWindow'),
  available: { level: 7 },
  semaphore: SEMAPHORE_SECOND,
  bundle: 'slave_missions',
};

/** Adds the island's daily tasks, and its missions in the order in which they are offered. */
export function addMergeMissions(): void {
  // Rules of the same type are replaced, while other types already in the config stay.
  Object.assign(DailyTasksConfig, islandTasks);
  // Without a loaded game there is no map to check, so the answer is yes.
  Missions.hasRoom = (units) => !Game.currentGame || hasRoom(Game.currentGame, units, true);
  Missions.knowsUnits = ({ unit = [] }) => {
    const game = Game.currentGame;
    // Compares with false on purpose: without a game the result is undefined, and no unit counts
    // as unknown. The reward may hold one unit, a list or none; none gives an empty list, so it
    // passes.
    const unknown = toArray(unit).find((one) => game?.unitsLibrary.isOpened(one) === false);
    if (unknown) game?.onHintMessage('messages:RestartWindow.OnError');
    return !unknown;
  };
  // Holds the same semaphore as the battle pass, so at level 5, where both become available, the
  // two compete for one place.
  Missions.add(TYPE_ENERGY_FEAST, {
    ...feast,
    ...oneWindow('EnergyFeastMissionWindow'),
    name: 'EnergyFeast',
    priority: 5,
    competition: {
      ...rivals,
      step: [3, 3, 3, 5, 5, 5, 10, 10, 15, 20, 25],
      forceCoef: 0.45,
      bigDistanceLength: 100,
    },
    prize: mergeRewards.EnergyFeast?.places,
    icon: '@reward_icons#frame#reward_energy_png',
    sideBarJson: icon('energy_feast_icon'),
  });
  // The season base names no level, so each pass has to bring its own `available`, levels and
  // rules window.
  Missions.add(TYPE_BATTLEPASS, {
    ...season,
    name: 'BattlePass',
    priority: 4,
    available: { level: 5 },
    levels: LEVELS,
    rulesWindow: 'BattlePassRulesWindow',
    icon: '@battle_pass#frame#battle_pass_icon_png',
    sideBarJson: icon('battlepass_icon'),
    sideBarProgressIconJson: '@merge#json#battle_star',
  });
  Missions.add(TYPE_COINS_FEAST, {
    ...feast,
    ...oneWindow('CoinsFeastMissionWindow'),
    name: 'CoinsFeast',
    priority: 3,
    competition: { ...rivals, step: [5, 50], forceCoef: 0.1, bigDistanceLength: 500 },
    prize: mergeRewards.CoinsFeast?.places,
    icon: '@reward_icons#frame#reward_coin_png',
    sideBarJson: icon('coins_feast_icon'),
  });
  Missions.add(TYPE_COINS_TIME, {
    ...luckyHours,
    name: 'CoinsTime',
    priority: 3,
    sideBarJson: icon('coins_time_icon'),
  });
  // Adds a Logic to the shared base. It shows the energy icons on chests when it is created and
  // hides them in `stop`.
  Missions.add(TYPE_ENERGY_TIME, {
    ...luckyHours,
    name: 'EnergyTime',
    priority: 5,
    Logic: EnergyTime,
    sideBarJson: icon('energy_time_icon'),
  });
  Missions.add(TYPE_PURCHASE_BATTLEPASS, {
    ...season,
    name: 'BattlePassShop',
    priority: 2,
    available: { level: 5, debugMode: true },
    levels: PURCHASE_LEVELS,
    rulesWindow: 'PurchaseBattlePassRulesWindow',
    icon: '@battle_pass#frame#battle_pass_icon_png',
    sideBarJson: icon('purchase_battlepass_icon'),
  });
}
