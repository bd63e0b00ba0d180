import type { Placement, Point, Size } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import type { PopIn } from '../../../ui/effects/popIn';
import type { PictureStyle } from '../../../ui/spine/createPicture';
import type { RewardKind } from '../../game/levelRewards';

/** Differences of one kind's icon. */
interface IconStyle {
  picture?: PictureStyle;
  /** Offset from the usual place. */
  offset?: Point;
  scale?: number;
}

export const rewardsBlockStyle = styleTable('VictoryWindowBase', {
  /** Distance between the title and the rewards, and between the rewards. */
  margin: 24,
  prizesMargin: 24,
  /** False for no title above the rewards. */
  title: true,
  /** Image at both sides of the title. */
  line: '@victorywindow#frame#level_victory_reward_line' as string | undefined,
  /** The card of a reward. An own `size` stretches its image. */
  background: {
    picture: { image: '@victorywindow#frame#level_victory_reward_bg_png' } as PictureStyle,
    byKind: {} as Partial<Record<RewardKind, PictureStyle>>,
    size: undefined as Size | undefined,
  },
  /** A box around each card, and the card's place in it. */
  container: undefined as (Size & Placement) | undefined,
  iconSize: { width: 100, height: 100 },
  icons: {
    gold: { picture: { image: '@menubar#frame#coin_png' } },
    exp: { picture: { image: '@menubar#frame#exp_png' } },
  } as Partial<Record<RewardKind, IconStyle>>,
  /** Heights in a reward view. Without a button, icon and amount are in its middle. */
  rows: { withButton: { icon: 174, amount: 102 }, withoutButton: { icon: 138, amount: 56 }, button: 42 },
  /** Parts that appear one after the other. The others are visible from the start. */
  showUp: {} as Partial<Record<'background' | 'icon' | 'amount' | 'button', PopIn>>,
  /** Gold that includes a bonus for sharing. */
  bonusFormat: '+%{amount}',
  delta: { dy: 60 },
});
