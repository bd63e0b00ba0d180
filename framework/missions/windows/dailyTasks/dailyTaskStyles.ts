import type { ByMode } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { styleTable } from '../../../core/styles/styles';

addFonts({ DAILY_TASK_TIMER_FONT: { size: 40, color: COLORS.WHITE } });

const center = { align: 'center' as const };
const middle = { ...center, dy: 0 };
const left = (dx: number) => ({ align: 'left' as const, dx });
const right = (dx: number) => ({ align: 'right' as const, dx });

const wideRow = {
  size: { width: 1160, height: 160 },
  title: { width: 600, height: 80, x: left(172), y: middle },
  /** Details stand below the title, which then moves up by `lift`. */
  details: { width: 600, x: left(172), y: { ...center, dy: -38 }, lift: 32 },
  progress: { width: 240, height: 52, x: right(-36), y: middle },
  button: { width: 240, x: right(-36), y: middle },
  check: { x: right(-110), y: middle },
};
/** Upright screens: the title gets the full width, progress and button stand below it. */
const uprightRow: typeof wideRow = {
  size: { width: 780, height: 190 },
  title: { width: 580, height: 90, x: left(172), y: { ...center, dy: 42 } },
  details: { width: 398, x: left(172), y: { ...center, dy: -46 }, lift: 0 },
  progress: { width: 170, height: 52, x: right(-26), y: { ...center, dy: -46 } },
  button: { width: 180, x: right(-14), y: { ...center, dy: -38 } },
  check: { x: right(-90), y: { ...center, dy: -30 } },
};

export const dailyTaskViewStyle = styleTable('DailyTaskView', {
  rows: [uprightRow, wideRow, wideRow] as ByMode<typeof wideRow>,
  /** `x` is the middle: the image is smaller than the box around it. */
  icon: { size: 130, x: 83, y: center },
  /** Opacity of goals whose reward was claimed, or that expired. */
  finishOpacity: 200,
});

export const dailyTasksWindowStyle = styleTable('DailyTasksWindow', {
  margin: 24,
  /** True to show the remaining time above the goals instead of below. */
  topTimer: false,
  /** Gives the list the space that a bottom button would take. */
  extraHeight: -60,
  rowMargin: 14,
  timer: { width: 275, height: 60, icon: 8, textX: 14 },
  timerText: { width: 450, margin: [28, 44, 44] as ByMode<number> },
  /** In seconds. */
  scrollTime: { wait: 0.55, time: 1 },
  /** Seconds between the last claim of an ended set and the new set. */
  newSetDelay: 1,
});
