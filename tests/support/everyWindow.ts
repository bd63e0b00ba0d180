/*
 * Builds the list of calls with which the game's windows can be opened one after another, each
 * with arguments that give it something to show. The code runs inside the page on the live globals
 * `Game` and `quarvel`, and whatever it can't find there arrives through its argument. The units
 * exported here have to be on the island beforehand, because the list looks up the treasure, the
 * king and the wood on the map. Building the list also changes the game: it places an offer,
 * starts missions and may send a worker to work.
 */
import type { missionTypes } from '../../framework/data/missionTypes';
import type { Unit } from '../../merge/model/Unit';
import type { FieldRecord, UnitKind } from '../../merge/model/UnitRecord';
import type { QuestRecord } from '../../merge/progression/quests/Quest';

/** Units that the windows of `listWindows` need. */
export const unitsOfWindows: FieldRecord[] = [
  { code: 'treasure', stage: 1, x: 33, y: 44 },
  { code: 'king', stage: 3, x: 34, y: 43 },
  { code: 'wood', stage: 5, unbuilt: true, x: 33, y: 43 },
];

/** Bundles of these windows. Loading them ahead saves most of the time. */
export const bundlesOfWindows = [
  'battle_pass buyfogwindow dialogues energy_feast energylotterywindow guidewindow languageswindow minesweeper',
  'reward_icons slave_missions startquest tile_shop',
].flatMap((names) => names.split(' '));

/**
 * The arguments are spread into `windows.open` after the name, so `['SettingsWindow']` opens a
 * window without any.
 */
export type WindowCall = [name: string, ...args: unknown[]];

/**
 * A function that runs in the page can't reach the imports of its module, so these values are
 * passed in and have to survive serialization.
 */
interface Kinds {
  /** All quests: each has its own title and prize. */
  questRecords: QuestRecord[];
  chests: UnitKind[];
  /** One unit for each page of the library. */
  pages: UnitKind[];
  missions: typeof missionTypes;
}

/** Runs in the page. Returns all windows of the game with the arguments to open them. */
export function listWindows({ questRecords, chests, pages, missions }: Kinds): WindowCall[] {
  const game = Game.currentGame!;
  const { fogs, workers, map, quests, unitsLibrary } = game;
  const { missionManager, dailyTasks } = quarvel;
  const noop = () => {};
  const unit = (code: string, stage = 3) => ({ code, stage });
  const materials = ['wood', 'stone', 'wagon', 'bamboo', 'sapphire'];
  // The cast hides a missing unit. Without a treasure on the map, reading its `components` in the
  // list below would throw.
  const find = (code: string) => map.listAvailableUnits({ code })[0] as Unit;

  // The class is only imported as a type, so the constructor is taken from a quest of the running
  // game. This needs at least one quest in `quests.quests`.
  const Quest = quests.quests[0]!.constructor as new (record: QuestRecord) => object;
  const allQuests = questRecords.map((record) => new Quest(record));
  dailyTasks.processResults();

  // A worker who is already busy keeps the job; only a free one is assigned to the wood. Either
  // way, `SpeedUpWindow` gets a worker with work to speed up.
  const worker = workers.listBusy()[0] ?? workers.findFree()!;
  if (worker.isFree()) worker.assign(find('wood'), 3_600_000);
  // This cell is left free by `unitsOfWindows`, which takes 33,44, 34,43 and 33,43.
  const offer = game.place({ code: 'specialoffer', stage: 0, prize: unit('wood', 6) }, { x: 35, y: 43 }) as Unit;
  const finds = { gold: 100, coins: 10_000, energy: 100 };

  const { TYPE_BATTLEPASS, TYPE_ENERGY_FEAST, TYPE_COINS_FEAST, TYPE_COINS_TIME, TYPE_ENERGY_TIME } = missions;
  const types = [TYPE_BATTLEPASS, TYPE_ENERGY_FEAST, TYPE_COINS_FEAST, TYPE_COINS_TIME, TYPE_ENERGY_TIME];
  const records = types.map((type) => ({ type, started: Date.now() }));
  missionManager.updateInfo(records, true);
  // The names have to follow the order of `types`: the fourth type is TYPE_COINS_TIME, so the
  // fourth name is `coinsTime`.
  const [season, energyFeast, coinsFeast, coinsTime, energyTime] = types.map(
    (type) => missionManager.findByType(type)!,
  );
  const { battlePass } = season!.logic as unknown as { battlePass: object };

  // A window whose content depends on its argument is listed once for each variant: the five
  // materials give five `CastleGuideWindow` calls, and the tabs 3, 4 and 5 give three of
  // `UnitsShopWindow`.
  return [
    ['BattlePassBuyTicketWindow', battlePass],
    ['BattlePassLastChanceWindow', season],
    ['BattlePassRulesWindow'],
    ['BattlePassWindow', season],
    ['BonusWorkerWindow'],
    ...[1, 2, 3, 4].map((number): WindowCall => ['BuyFogWindow', fogs.getBlockById(`moneyFog${number}`)]),
    ['BuyIngredientsWindow', { wheat: 3, strawberry: 2, mushrooms: 99 }, noop],
    ...materials.map((code): WindowCall => ['CastleGuideWindow', unitsLibrary.listShownUnits(code).at(-1)]),
    ...chests.map((chest): WindowCall => ['ChestPrizeProbWindow', chest]),
    ['CoinsFeastMissionWindow', coinsFeast],
    ['ConfirmExitWindow'],
    ['CrystalGuideWindow', unit('crystal', 0)],
    ['DailyTaskRewardWindow', dailyTasks.getCompleteAllTask()],
    ['DailyTasksWindow'],
    ['EnergyFeastMissionWindow', energyFeast],
    ['EnergyLotteryWindow'],
    ['ErrorWindow', 'messages:RestartWindow.OnError'],
    ['FeastMissionRulesWindow', coinsFeast],
    ['FeastMissionRulesWindow', energyFeast],
    ['FinishQuestWindow', allQuests[0], noop],
    ...materials.map((code): WindowCall => ['GeneratorGuideWindow', unit(`${code}generator`, 2)]),
    ['InstantWorkerGuideWindow', unit('worker', 4)],
    ['LanguagesWindow'],
    ['LevelUpWindow'],
    ['LivesShopWindow'],
    ['LocalStorageDisabledWindow'],
    ['MineContinueWindow', { reward: finds, onPaid: noop }],
    ['MineGuideWindow'],
    ['MineVictoryWindow', finds],
    ['NewVersionWindow'],
    ['NoConnectionWindow'],
    ['OpenChestWindow', find('treasure').components[0]],
    ['OrdersWindow'],
    ['PurchaseBattlePassRulesWindow'],
    ['QuestsWindow'],
    ['ReloadWindow', noop],
    ['RemoveUnitWindow', find('king')],
    ['RewardWindow', { reward: { gold: 10, coins: 10, energy: 10, worker: '1 day', unit: unit('wheat') } }],
    ['SettingsWindow'],
    ['SlaveMissionWindow', coinsTime],
    ['SlaveMissionWindow', energyTime],
    ['SoftCurrencyShopWindow'],
    ['SpecialEnergyOfferWindow'],
    ['SpecialOfferWindow', offer.components.at(-1)],
    ['SpeedUpWindow', worker],
    ...allQuests.map((quest): WindowCall => ['StartQuestWindow', [quest]]),
    ...pages.map((page): WindowCall => ['UnitsLibraryWindow', page]),
    ...[3, 4, 5].map((tab): WindowCall => ['UnitsShopWindow', tab]),
    ['WandsGuideWindow'],
  ];
}
