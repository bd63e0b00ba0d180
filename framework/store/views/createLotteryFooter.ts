import type { Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { LotteryBadge } from '../../hud/views/LotteryBadge';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

/** Creates the line that tells where the lottery's rules are. Returns no nodes while no lottery runs. */
export function createLotteryFooter(): Node[] {
  if (!LotteryBadge.isActive()) return [];
  const key = `messages:Lottery.info${LotteryBadge.isVkSaleDay() ? 'SaleDay' : ''}`;
  return [generateOnlyText(key, FONTS.SMALL_WHITE_TEXT!)];
}
