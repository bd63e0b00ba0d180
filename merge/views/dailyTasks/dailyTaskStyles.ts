import type { ByMode, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { styleTable } from '../../../framework/core/styles/styles';

addFonts({ DAILY_TASK_TIMER_FONT: { size: 36, color: COLORS.WHITE } });

const center = { align: 'center' as const };
const middle = { ...center, dy: 0 };
const left = (dx: number) => ({ align: 'left' as const, dx });
const right = (dx: number) => ({ align: 'right' as const, dx });

const wideRow = {
  size: { width: 1160, height: 160 },
  title: { width: 600, height: 80, x: left(172), y: { ...center, dy: 32 } },
  reward: { width: 600, x: left(172), y: { ...center, dy: -38 } },
  progress: { width: 240, height: 44, x: right(-36), y: middle },
  button: { x: right(-36), y: middle },
  check: { x: right(-110), y: middle },
};
/** Upright screens: the title gets the full width, progress and button stand below it. */
const uprightRow: typeof wideRow = {
  size: { width: 780, height: 190 },
  title: { width: 580, height: 90, x: left(172), y: { ...center, dy: 42 } },
  reward: { width: 350, x: left(172), y: { ...center, dy: -46 } },
  progress: { width: 220, height: 44, x: right(-26), y: { ...center, dy: -46 } },
  button: { x: right(-20), y: { ...center, dy: -38 } },
  check: { x: right(-90), y: { ...center, dy: -30 } },
};

export const dailyTaskViewStyle = styleTable('DailyTaskView', {
  rows: [uprightRow, wideRow, wideRow] as ByMode<typeof wideRow>,
  icon: { size: 130, x: left(18), y: center },
  rewardMargin: 20,
  /** Opacity of goals whose reward was claimed, or that expired. */
  finishOpacity: 140,
});

export const completeAllStyle = styleTable('DailyTasksCompleteAllView', {
  sizes: [
    { width: 780, height: 210 },
    { width: 1160, height: 210 },
    { width: 1160, height: 210 },
  ] as ByMode<Size>,
  /** Width taken by the prize; text and progress bar share the rest. */
  prizeRoom: 290,
  text: { height: 90, x: left(40), y: { ...center, dy: 40 } },
  progress: { height: 48, x: left(40), y: { ...center, dy: -44 } },
  prize: { size: 170, x: right(-50), y: center },
  shine: { scale: 0.9 },
  finger: { scale: 0.8, delay: 1 },
});

export const dailyTasksWindowStyle = styleTable('DailyTasksWindow', {
  margin: 24,
  /** Gives the list the space that a bottom button would take. */
  extraHeight: -60,
  rowMargin: 14,
  timer: { width: 250, height: 60, margin: 44, textWidth: 450, icon: 8, textX: 14 },
  person: { scale: 1.3, x: { ...center, dx: -880 }, y: { align: 'bottom' as const, dy: -20 } },
  /** In seconds. */
  scrollTime: { wait: 0.55, time: 1 },
  /** Seconds between the last claim of an ended set and the new set. */
  newSetDelay: 1,
});
