import type { missionTypes } from '../../framework/data/missionTypes';
import type { HoseEpisodes } from '../../framework/levels/map/HoseEpisodes';
import type { WindowCall } from './everyWindow';

/** Bundles of these windows. Loading them ahead saves most of the time. */
export const bundlesOfLevelWindows = [
  'actor battle_pass boosters_before confirmexit_window daily_cup daily_minigame_window dailytasks episode_0 hero',
  'finish_episode_0 languageswindow lantern lantern_window levelwindows lose_window slot_machine start_episode_window',
  'stickers_collection tile_shop treasuresearch wardrobe_window',
].flatMap((names) => names.split(' '));

/** Runs in the example's page, during its event "wardrobe". Returns its windows with the arguments to open them. */
export function listLevelWindows(types: typeof missionTypes): WindowCall[] {
  const { missionManager, dailyTasks, user } = quarvel;
  // Missions aren't for new players, and the lantern comes after the last booster.
  user.level = 8;
  const episode = (levels.episodes as HoseEpisodes).getActiveEpisode();
  const level = episode.getLevel(3);
  const started = Date.now();
  missionManager.updateInfo(
    Object.values(types).map((type) => ({ type, started, currency: 1, result: 1 })),
    true,
  );
  // The start window then has a locked booster, with a text.
  user.level = 7;
  const find = (name: keyof typeof missionTypes) => missionManager.findByType(types[name])!;
  const pass = find('TYPE_BATTLEPASS');
  const { battlePass } = pass.logic as unknown as { battlePass: object };
  const stickers = find('TYPE_STICKERS_COLLECTION');
  const tournaments = (['TYPE_COMBO', 'TYPE_COLLECT_MARK', 'TYPE_BURN_NEARBY'] as const).map(find);
  dailyTasks.processResults();
  return [
    ['AllDoneWindow'],
    ['BattlePassBuyTicketWindow', battlePass],
    ['BattlePassLastChanceWindow', pass],
    ['BattlePassRulesWindow'],
    ['BattlePassWindow', pass],
    ['ConfirmExitWindow'],
    ['DailyCupRulesWindow'],
    ['DailyLevelWindow'],
    ['DailyTasksWindow'],
    ['FinishEpisodeWindow', { episode }],
    ['FinisherWindow'],
    ['LanguagesWindow'],
    ['LanternWindow', find('TYPE_LANTERN')],
    ['LevelStartWindow', { level }],
    ['LivesShopWindow'],
    ['LoseWindow'],
    ['MiniGameWindow'],
    ...[...tournaments, stickers].map((mission): WindowCall => ['MissionRulesWindow', mission]),
    ...tournaments.map((mission): WindowCall => ['MissionWindow', mission]),
    ['RewardWindow', { reward: { gold: 10, exp: 10, boosters: { 5: 1 }, unlimitedLives: '1 day' } }],
    ['SettingsWindow'],
    ['SlotMachineRulesWindow'],
    ['StartEpisodeWindow', episode],
    ['StickersCollectionWindow', stickers],
    ['TreasureSearchWindow', find('TYPE_TREASURE_SEARCH')],
    ['TutorialFinishWindow'],
    ['WardrobeRulesWindow', find('TYPE_WARDROBE')],
    ['WardrobeWindow', find('TYPE_WARDROBE')],
  ];
}
