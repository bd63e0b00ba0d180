import type { Node } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { LotteryBadge } from '../../hud/views/LotteryBadge';

export const lotteryPlaceStyle = styleTable('LotteryPlace', {
  x: { align: 'right' as const, dx: 24 },
  /** The badge's height as a fraction of the button's. */
  fraction: 0.68,
});

/** Adds the lottery's badge to the upper edge of a payment button while the lottery runs. The price stays readable. */
export function addLotteryBadge(button: Node, productKey?: string): void {
  if (!LotteryBadge.isActive()) return;
  const { x, fraction } = lotteryPlaceStyle;
  const badge = new LotteryBadge({ isMain: productKey === 'gold25000' });
  badge.setScale((fraction * button.height) / badge.height);
  button.addChild(badge, 1);
  badge.setPositionRound({ x, y: button.height });
}
