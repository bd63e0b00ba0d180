import type { ByMode, Size } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';

const center = { align: 'center' as const };
const left = (dx: number) => ({ align: 'left' as const, dx });
const right = (dx: number) => ({ align: 'right' as const, dx });

export const completeAllStyle = styleTable('DailyTasksCompleteAllView', {
  sizes: [
    { width: 780, height: 210 },
    { width: 1160, height: 210 },
    { width: 1160, height: 210 },
  ] as ByMode<Size>,
  /** Width taken by the icon and the prize; text and progress bar share the rest. */
  prizeRoom: 380,
  icon: { width: 110, height: 110, x: left(24), y: center },
  text: { height: 112, x: left(150), y: { ...center, dy: 38 } },
  progress: { height: 52, x: left(150), y: { ...center, dy: -52 } },
  prize: { size: 170, x: right(-50), y: center },
  shine: { scale: 0.9 },
  finger: { scale: 0.8, delay: 1 },
});

export const islandTasksStyle = styleTable('IslandTasks', {
  /** Distance between the rewards of a goal. */
  rewardMargin: 12,
  person: { scale: 1.3, x: { ...center, dx: -880 }, y: { align: 'bottom' as const, dy: -20 } },
});
