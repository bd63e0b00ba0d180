import { styleTable } from '../../../core/styles/styles';
import type { RewardKind } from '../../game/levelRewards';

export const rewardsBlockStyle = styleTable('VictoryWindowBase', {
  /** Distance between the title and the rewards, and between the rewards. */
  margin: 24,
  prizesMargin: 24,
  background: '@victorywindow#frame#level_victory_reward_bg_png',
  iconSize: { width: 100, height: 100 },
  icons: {
    gold: '@menubar#frame#coin_png',
    exp: '@menubar#frame#exp_png',
  } as Partial<Record<RewardKind, string>>,
  /** Heights in a reward view. Without a button, icon and amount are in its middle. */
  rows: { withButton: { icon: 172, amount: 99 }, withoutButton: { icon: 138, amount: 56 }, button: 44 },
  delta: { dy: 60 },
});
