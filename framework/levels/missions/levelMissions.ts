import { gameHas } from '../../core/config/features';
import { missionSemaphores } from '../../data/missionSemaphores';
import { missionTypes } from '../../data/missionTypes';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import { isPayable } from '../../data/rewards/payable';
import type { Reward } from '../../data/rewards/Reward';
import type { ForceConfig } from '../../flow/forces/ForceConfig';
import { BattlePassMissionLogic } from '../../missions/BattlePassMissionLogic';
import { DailyTasksConfig } from '../../missions/DailyTasksConfig';
import type { MissionEntry } from '../../missions/MissionEntry';
import { Missions } from '../../missions/Missions';
import { BoostersSale } from '../../missions/sales/BoostersSale';
import { Favorite } from '../../missions/sales/Favorite';
import { quarvel } from '../../quarvel';
import { BonusWorldMissionLogic } from '../bonusWorld/BonusWorldMissionLogic';
import { Lantern } from '../boosters/Lantern';
import { StickersCollectionLogic } from '../seasons/StickersCollectionLogic';
import { TreasureSearchMissionLogic } from '../seasons/TreasureSearchMissionLogic';
import { WardRobeMissionLogic } from '../seasons/WardRobeMissionLogic';
import { SlotMachineMissionLogic } from '../slotMachine/SlotMachineMissionLogic';
import { createLevelPass } from './levelPass';
import { levelTasks } from './levelTasks';
import { listMissionTypes } from './listMissionTypes';

const {
  SEMAPHORE_REGULAR,
  SEMAPHORE_CUSTOM_LANTERN,
  SEMAPHORE_CUSTOM_WARDROBE,
  SEMAPHORE_CUSTOM_SALE,
  SEMAPHORE_CUSTOM_BONUS_WORLD,
} = missionSemaphores;
const types = missionTypes;

type Entry = Partial<MissionEntry> & { name: string };
/** Returns the link of an icon in "mission_icons", a bundle of every main scene with a side bar. */
const icon = (name: string) => `@mission_icons#json#${name}_json`;
const oneWindow = (name: string) => ({ view: name, startWindow: name });

const lanternForce: ForceConfig = { id: 20, event: 'lantern_force', text: 'messages:LanternWindow.force' };
const bonusWorldForce: ForceConfig = { id: 33 };
const slotMachineForce: ForceConfig = { id: 34, text: 'messages:SlotMachine.IconForce' };

/** A competition for an amount that is collected in levels. */
function tournament(name: string, bundle: string, step: readonly [number, number], more: Partial<MissionEntry>): Entry {
  const { places, prepareByRich } = getRewardsConfig().Tournament;
  return {
    name,
    bundle,
    competition: { step, amount: [20, 30] },
    prize: places,
    prepareByRich,
    finishView: 'MissionWindow',
    icon: `@${bundle}#frame#mission_icon_png`,
    sideBarJson: icon(bundle),
    ...more,
  };
}

/** A mini-game whose rounds cost a currency that levels pay. */
const miniGame = (name: string, prize: (Reward & { prepareByRich?: boolean }) | undefined): Entry => {
  const { prepareByRich, ...reward } = prize ?? {};
  return {
    name,
    ...oneWindow(`${name}Window`),
    nudgeWindow: `${name}Window`,
    duration: '3 days',
    cooldown: '3 days',
    semaphore: SEMAPHORE_REGULAR,
    minigame: { price: 1 },
    prize: reward,
    prepareByRich,
    sideBarJson: icon(name.toLowerCase()),
  };
};

/** A sale lasts as long as its event of the schedule. */
const sale = (name: string, feature: string, more: Partial<MissionEntry>): Entry => ({
  name,
  ...oneWindow('BoostersSaleWindow'),
  feature,
  available: { episode: 1, level: 1 },
  semaphore: SEMAPHORE_CUSTOM_SALE,
  prize: getRewardsConfig().Sale,
  Logic: BoostersSale,
  sideBarJson: icon(`${feature}_sale_icon`),
  ...more,
});

/** Returns the rules of all missions that games with levels can have, by type. */
export function describeMissions(): Record<number, Entry> {
  const { type, subtype, debugMode } = quarvel.config;
  const { TreasureSearch, StickersCollection } = getRewardsConfig();
  const isMatch3 = type === 'match3';
  const sellsGold = gameHas('livesSaleWithGold');
  const listExtra = (exp: string, gold: string) => {
    if (sellsGold) return [gold];
    if (!isMatch3) return [];
    return [isPayable('exp') ? exp : gold];
  };
  const stacksSale = ['hintBoosterBeforePack3', 'eyePack2', 'highlightPack1'];
  const coinsSale = ['gold500sale', 'gold1800sale'];
  return {
    [types.TYPE_COMBO]: tournament('MagicTournament', 'magic_tournament', [5, 20], {
      available: { episode: 2, level: 7, social: true },
    }),
    [types.TYPE_COLLECT_MARK]: tournament('RoseTournament', 'rose_tournament', [10, 40], {
      available: { episode: 1, level: 12, social: true },
    }),
    [types.TYPE_BURN_NEARBY]: tournament('TulpanTournament', 'tulpan_tournament', [3, 10], {
      available: { episode: 2, level: 3, social: true },
    }),
    [types.TYPE_LETTER]: tournament('LetterTournament', 'letter_tournament', [2, 6], { cooldown: '2 days' }),
    [types.TYPE_TREASURE_SEARCH]: {
      ...miniGame('TreasureSearch', TreasureSearch),
      Logic: TreasureSearchMissionLogic,
      levelReward: [1, 3, 2],
      available: { episode: 2, level: 7, social: false },
      bundle: 'treasuresearch',
      icon: '@treasuresearch#frame#shovel_png',
    },
    [types.TYPE_STICKERS_COLLECTION]: {
      ...miniGame('StickersCollection', StickersCollection),
      Logic: StickersCollectionLogic,
      available: { episode: 2, level: 7, social: true },
      startCurrency: 0,
      tournament: true,
      bundle: 'stickers_collection',
    },
    [types.TYPE_LANTERN]: {
      name: 'Lantern',
      ...oneWindow('LanternWindow'),
      duration: '2 day',
      cooldown: '5 days',
      available: { episode: 4, level: 3, social: false, ...(gameHas('lanternTrial') && { debugMode: true }) },
      semaphore: SEMAPHORE_CUSTOM_LANTERN,
      Logic: Lantern,
      startResult: 1,
      iconForce: lanternForce,
      sideBarJson: icon('lantern_icon'),
    },
    [types.TYPE_WARDROBE]: {
      name: 'Wardrobe',
      view: 'WardrobeWindow',
      startWindow: 'WardrobeRulesWindow',
      feature: 'wardrobe',
      available: { episode: 1, level: 11, social: false },
      semaphore: SEMAPHORE_CUSTOM_WARDROBE,
      Logic: WardRobeMissionLogic,
      sideBarJson: icon('wardrobe_icon'),
    },
    [types.TYPE_FAVORITE_SALE]: sale('FavoriteSale', 'favorite', {
      ...oneWindow('FavoriteSaleWindow'),
      available: { episode: 1, level: 11, social: true },
      priority: 5,
      Logic: Favorite,
      sideBarJson: icon(gameHas('favoriteIcon') ? 'favorite_sale_icon' : 'lives_sale_icon'),
    }),
    [types.TYPE_LIVES_SALE]: sale('LivesSale', 'lives', {
      productsCheap: ['unlimitedLives05', 'lives074', ...listExtra('exp1', 'gold1')],
      productsExpensive: ['unlimitedLives2', 'lives3', ...listExtra('exp4', 'gold4')],
      ...(sellsGold && { sideBarJson: icon('lives_sale') }),
    }),
    [types.TYPE_BOOSTERS_SALE]: sale('BoostersSale', 'boosters', {
      productsCheap: subtype === 'stacks' ? stacksSale : ['cellPack05', 'linePack074', 'colorPack10'],
      productsExpensive: subtype === 'stacks' ? stacksSale : ['cellPack2', 'linePack3', 'colorPack4'],
    }),
    [types.TYPE_COINS_SALE]: sale('CoinsSale', 'coins', { productsCheap: coinsSale, productsExpensive: coinsSale }),
    [types.TYPE_BATTLEPASS]: {
      name: 'BattlePass',
      ...oneWindow('BattlePassWindow'),
      finishView: 'BattlePassWindow',
      rulesWindow: 'BattlePassRulesWindow',
      lastChanceView: 'BattlePassLastChanceWindow',
      priority: 4,
      duration: '7 days',
      cooldown: '1 month',
      available: { episode: 7, level: 0 },
      semaphore: SEMAPHORE_REGULAR,
      Logic: BattlePassMissionLogic,
      levelReward: [3, 6],
      levels: createLevelPass(),
      icon: '@battle_pass#frame#battle_pass_icon_png',
      sideBarJson: icon('battlepass_icon'),
      sideBarProgressIconJson: icon('battle_pass_star'),
    },
    [types.TYPE_BONUS_WORLD]: {
      name: 'BonusWorld',
      view: 'BonusWorldScene',
      startWindow: undefined,
      feature: 'bonusworld',
      oncePerEvent: !debugMode,
      available: isMatch3 ? { episode: 5, level: 10 } : { episode: 1, level: 14 },
      semaphore: SEMAPHORE_CUSTOM_BONUS_WORLD,
      Logic: BonusWorldMissionLogic,
      iconForce: bonusWorldForce,
    },
    [types.TYPE_SLOT_MACHINE]: {
      name: 'SlotMachine',
      view: 'SlotMachineScene',
      startWindow: undefined,
      feature: 'slotmachine',
      available: { episode: 1, level: 14 },
      semaphore: SEMAPHORE_REGULAR,
      Logic: SlotMachineMissionLogic,
      levelReward: [1, 3, 2],
      iconForce: slotMachineForce,
      sideBarJson: icon('slot_machine'),
    },
  };
}

/**
 * Adds the daily tasks of the running level game and its missions. `changes` has other values for some types, and adds
 * those that games of this type don't have: `{ [missionTypes.TYPE_LETTER]: { available: { level: 3 } } }`. `tasks`
 * replaces daily tasks; undefined leaves one out.
 */
export function addLevelMissions(
  changes: Record<number, Partial<MissionEntry>> = {},
  tasks: typeof DailyTasksConfig = {},
): void {
  Object.assign(DailyTasksConfig, levelTasks, tasks);
  const entries = describeMissions();
  for (const type of new Set([...listMissionTypes(quarvel.config), ...Object.keys(changes).map(Number)]))
    Missions.add(type, { ...entries[type]!, ...changes[type] });
}
