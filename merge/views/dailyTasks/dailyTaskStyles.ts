import type { ByMode, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { styleTable } from '../../../framework/core/styles/styles';
import type { WindowOptions } from '../../../framework/ui/window/WindowOptions';

addFonts({ DAILY_TASK_TIMER_FONT: { size: 36, color: COLORS.WHITE } });

const center = { align: 'center' as const };
const left = (dx: number) => ({ align: 'left' as const, dx });
const right = (dx: number) => ({ align: 'right' as const, dx });

export const dailyTaskViewStyle = styleTable('DailyTaskView', {
  size: { width: 1160, height: 160 },
  icon: { size: 130, x: left(18), y: center },
  title: { width: 560, height: 60, x: left(172), y: { ...center, dy: 30 } },
  reward: { x: left(172), y: { ...center, dy: -34 }, margin: 24 },
  progress: { width: 240, height: 40, x: right(-36), y: center },
  button: { width: 240, height: 90, x: right(-36), y: center },
  check: { x: right(-110), y: center },
  /** Opacity of a goal whose reward has been claimed. */
  finishOpacity: 140,
});

export const completeAllStyle = styleTable('DailyTasksCompleteAllView', {
  size: { width: 1160, height: 210 },
  text: { width: 700, height: 90, x: left(60), y: { ...center, dy: 40 } },
  progress: { width: 700, height: 44, x: left(60), y: { ...center, dy: -44 } },
  prize: { size: 170, x: right(-90), y: center },
  shine: { scale: 0.9 },
  finger: { scale: 0.8, delay: 1 },
});

export const dailyTasksWindowStyle = styleTable('DailyTasksWindow', {
  margin: 24,
  list: [
    { width: 1180, height: 900 },
    { width: 1180, height: 540 },
    { width: 1180, height: 540 },
  ] as ByMode<Size>,
  /** Wide screens: keeps the title below the menu bar. */
  frame: [
    { extraHeight: 0, bgOffset: { x: 0, y: 0 } },
    { extraHeight: -60, bgOffset: { x: 0, y: -80 } },
    { extraHeight: -60, bgOffset: { x: 0, y: -80 } },
  ] as ByMode<Pick<WindowOptions, 'extraHeight' | 'bgOffset'>>,
  rowMargin: 14,
  timer: { width: 250, height: 60, margin: 44, textWidth: 450, icon: 8, textX: 14 },
  person: { scale: 1.3, x: { ...center, dx: -880 }, y: { align: 'bottom' as const, dy: -20 } },
  /** In seconds. */
  scrollTime: { wait: 0.55, time: 1 },
});
