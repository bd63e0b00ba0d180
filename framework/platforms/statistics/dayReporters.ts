import { whenAllInitialized } from '../../core/whenAllInitialized';
import { Availables } from '../../data/Availables';
import type { DayReporter } from '../../data/PlaySession';
import { Settings } from '../../data/Settings';
import { countActiveTasks } from '../../missions/DailyTasksConfig';
import { quarvel } from '../../quarvel';

const fpsEvents: Record<number, string> = { [Settings.FPS_MODE_LOW]: 'fps_low', [Settings.FPS_MODE_HIGH]: 'fps_high' };

const log = (name: string) => quarvel.eventLogger.logEvent(name);

/** Logs those of the given events that have happened. */
const reportEach =
  (...names: string[]): DayReporter =>
  (day) => {
    for (const name of names) if (day[name]) log(name);
  };

/** Logs all events whose name matches. */
const reportFamily =
  (names: RegExp, ending = ''): DayReporter =>
  (day) => {
    for (const [name, value] of Object.entries(day)) if (value && names.test(name)) log(name + ending);
  };

const reportAdverts: DayReporter = (day) =>
  whenAllInitialized(() => {
    const { rewardedAdsManager, flags, user } = quarvel;
    if (!rewardedAdsManager.IsEnabled || flags.almostNoAds || !user.checkAvailable(rewardedAdsManager.AVAILABLE))
      return;
    if (!day.ad_ready_rewarded) return;
    log('rewarded_available');
    if (day.rewarded_watched) log('rewarded_watched');
  });

const reportDailyTasks: DayReporter = (day) => {
  if (!quarvel.user.checkAvailable(Availables.DAILY_TASKS)) return;
  log('session_daily_task_available');
  if (day.session_daily_task_open_window) log('session_daily_task_open_window');
  for (const name of ['session_daily_task_finish', 'session_daily_task_reward'])
    if (day[name]) log(`${name}_${Math.min(countActiveTasks(), Number(day[name]))}`);
};

/** Logs how often a player was helped after five failed attempts. */
const reportHelp: DayReporter = (day) => {
  log('help_by_attemts_dau');
  const times = Number(day.help_by_five_attemts ?? 0);
  for (const least of [1, 3, 5]) if (times >= least) log(`help_by_attemts_${least}_and_more`);
};

const reportSettings: DayReporter = () => {
  const { settings } = quarvel;
  log(`resolution_${settings.calcResolution()}`);
  log(fpsEvents[settings.fpsMode] ?? 'fps_auto');
};

/** Reporters of a finished day, in the order in which they log. */
export const dayReporters: readonly DayReporter[] = [
  reportAdverts,
  reportDailyTasks,
  reportHelp,
  reportSettings,
  reportEach('daily_cup_dau', 'daily_cup_players'),
  reportFamily(/^minigame_finish/, '_dau'),
  reportFamily(/^mission_(start_)?dau/),
  reportEach(
    'payment_open',
    'payment_failure',
    'payment_cancel',
    'payment_not_refreshed',
    'payment_not_initialized',
    'payment_success',
  ),
  reportEach('bonus_world_dau', 'bonus_world_level_dau'),
  reportEach('slot_machine_dau', 'slot_machine_spin_dau'),
];
